#include "platform/BackendPost.hpp"

#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/Gifts.hpp"
#include "platform/BackendErrors.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/QfBackEndProp.hpp"
#include "platform/Services.hpp"
#include "shop/ShopSystem.hpp"

using engine::HttpAnswer;
using nlohmann::json;

static json listIn(const json& object, const char* key) {
  return object.is_object() && object.contains(key) && object[key].is_array() ? object[key] : json::array();
}
static json itemOf(const json& entry) { return entry.is_object() ? entry.value("item", json()) : json(); }

// False when one of its numbers cannot be read. The last item decides whether the letter can be received.
static bool readItems(const json& items, Post& post) {
  for (auto& entry : items) {
    post.isCanReceive = textOf(entry, "chartName") == LocalServices::giftBox;
    if (!post.isCanReceive) continue;
    json item = itemOf(entry);
    auto idx = numberOf(item, "idx"), type = numberOf(item, "reward_type"), reward = numberOf(item, "reward_idx"),
         count = numberOf(entry, "itemCount");
    if (!idx || !type || !reward || !count) return false;
    post.postRewardDic[{*idx, textOf(item, "name"), *type, *reward}] += *count;
  }
  return true;
}

void BackendPost::AsyncPostListGet(engine::Callback<> cbAction) {
  auto answered = [this, cbAction](const HttpAnswer& answer) {
    json content = contentOf(answer);
    if (!content.is_object()) {
      BackendReturnObjectExtention::ErrorChecker(answer);
      return;
    }
    postList.clear();
    for (auto& entry : listIn(content, "postList")) {
      Post post{.title = textOf(entry, "title"),
                .content = textOf(entry, "content"),
                .inDate = textOf(entry, "inDate"),
                .expirationDate = textOf(entry, "expirationDate"),
                .sentDate = textOf(entry, "sentDate")};
      if (!readItems(listIn(entry, "items"), post)) return;
      postList.push_back(std::make_shared<Post>(std::move(post)));
    }
    cbAction();
  };
  auto& plugins = GameRoot::PluginSystem();
  plugins.Services->post("/posts", {{"token", plugins.BackEndProp->Login.token()}}, {this, answered});
}

void BackendPost::AsyncPostReceive(const std::shared_ptr<Post>& post, engine::Callback<> cbAction) {
  if (receiving_ || std::ranges::find(postList, post) == postList.end()) return;
  receiving_ = post;
  auto answered = [this, cbAction](const HttpAnswer& answer) {
    auto post = std::exchange(receiving_, nullptr);
    json content = contentOf(answer);
    if (answer.status == 404) return BackendReturnObjectExtention::tell("str_backend_post_invalidpost");
    if (!content.is_object()) {
      BackendReturnObjectExtention::ErrorChecker(answer);
      return;
    }
    std::erase(postList, post);
    SavePostToLocal(listIn(content, "postItems"));
    cbAction();
  };
  auto& plugins = GameRoot::PluginSystem();
  plugins.Services->post("/posts/receive", {{"token", plugins.BackEndProp->Login.token()}, {"inDate", post->inDate}},
                         {this, answered});
}

void BackendPost::SavePostToLocal(const json& items) {
  Gifts::List gifts;
  for (auto& entry : items) {
    json item = itemOf(entry);
    auto type = numberOf(item, "reward_type"), idx = numberOf(item, "reward_idx");
    auto count = BigInteger::parse(textOf(entry, "itemCount"));
    if (!type || !idx || !count) continue;
    if (*type == Config::RewardType::Package)
      GameRoot::ShopSystem().grantPackage(*idx);
    else
      gifts.push_back({*type, *idx, *count});
  }
  auto given = Gifts::grant(gifts);
  GameRoot::UserData().Save(true);
  Gifts::showBoxes(given.boxes);
}
