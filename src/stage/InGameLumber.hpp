// The sawmill's scene, of the main game and of events: it loads the stage of the present number and hands it to the
// hub, which knows everything that stands there.
#pragma once
#include "stage/InGameMode.hpp"

#include <string>
#include <vector>

class InGameLumberStage;

// A storage that can be brought back to what its record says.
class IResetStorage {
public:
  virtual ~IResetStorage() = default;
  virtual void Reset() = 0;
};

class InGameLumber : public InGameMode {
public:
  engine::Ref<InGameLumberStage> stage;  // empty until it has been loaded

  void Load() override;
  void UnLoad(std::function<void()> OnUnload) override;
  void LoadUI() override;

  void AddResetStorage(IResetStorage& storage) { resetStorages.push_back(&storage); }
  void ResetStorageAll();  // Spare; and the forklifts

private:
  static std::string stageAddress();
  std::vector<IResetStorage*> resetStorages;
};
