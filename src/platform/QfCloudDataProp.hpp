// The copy of the save in the cloud, one for each signed-in player. Every call ends with one of three outcomes, also
// when nobody is signed in or no answer comes.
#pragma once
#include "engine/Callback.hpp"
#include "framework/GameTime.hpp"

#include <nlohmann/json_fwd.hpp>

enum class CloudOutcome {
  Found,    // the copy was there; after an upload: it is now
  Missing,  // there is none; before an upload: there is no save
  Failed    // nobody knows, and nothing has changed
};

class QfCloudDataProp : public engine::Tracked {
public:
  using Done = engine::Callback<CloudOutcome>;

  void UpLoadData(Done OnEnd);  // the save as it is on the disk
  void GetSaveDate(engine::Callback<CloudOutcome, GameTime> OnReturn);
  void DownLoadData(Done OnEnd);  // the next start takes it over

private:
  void read(engine::Callback<CloudOutcome, const nlohmann::json&> then);
};
