// The letters that wait for the player. Receiving one grants what the server says that it held, and saves at once: the
// server gives it only this time. So what is asked for is noted in the save first; when the answer never came and the
// next list lacks the letter, the server has given it, and the player gets what was noted.
#pragma once
#include "engine/Callback.hpp"
#include "framework/Config.hpp"

#include <map>
#include <memory>
#include <string>
#include <vector>

#include <nlohmann/json_fwd.hpp>

struct Post {
  struct PostReward {
    int idx = 0;  // in the server's list of gifts
    std::string name;
    int reward_type = 0, reward_idx = 0, grade = 0;
    auto operator<=>(const PostReward&) const = default;
  };
  bool isCanReceive = false;
  std::string title, content;
  std::string inDate;  // by which the server knows it
  std::string expirationDate, sentDate;
  std::map<PostReward, int> postRewardDic;         // what the player is shown
  std::vector<Config::RewardItemData> gifts = {};  // all that it brings
};

class BackendPost : public engine::Tracked {
public:
  std::vector<std::shared_ptr<Post>> postList;  // as the server sent them last, without those that cannot be read

  // `cbAction` runs only when it went well; else the player has been told.
  void AsyncPostListGet(engine::Callback<> cbAction);
  void AsyncPostReceive(const std::shared_ptr<Post>& post, engine::Callback<> cbAction);

private:
  void settleNotes(const std::string& account, const nlohmann::json& letters);

  std::shared_ptr<Post> receiving_;  // the server is being asked
  int asked_ = 0;                    // letters so far, with this one
};
