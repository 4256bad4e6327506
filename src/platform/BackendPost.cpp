/*
 * Fetches the player's letters from the game server and hands out what they bring. Before a letter
 * is asked for, a note of its gifts goes into the save; the answer takes the note away and grants
 * the gifts, and a later list settles notes whose answer never came. A list must not settle
 * anything while a letter is being received, which receiving_ and asked_ prevent. All gifts pass
 * through give(), which saves afterwards.
 */
#include "platform/BackendPost.hpp"

#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/Gifts.hpp"
#include "platform/AskedLetterData.hpp"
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

// --- what is in a letter ---

// A negative count would take something away. Boxes and cards are drawn one by one, which must come to an end, and no
// pile of other things may outgrow its counter.
static bool canGive(int type, const BigInteger& count) {
  // Currency has no upper limit here; of anything else 10'000 still passes and 10'001 does not.
  static constexpr int mostThings = 10'000;
  return count.sign() >= 0 && (type == Config::RewardType::Currency || count <= mostThings);
}

static std::optional<BigInteger> countOf(const json& entry) {
  static constexpr size_t mostDigits = 100;  // a save can hold no number of more than a thousand
  std::string text = textOf(entry, "itemCount");
  return text.size() <= mostDigits ? BigInteger::parse(text) : std::nullopt;
}

// Without what cannot be read.
static Gifts::List giftsIn(const json& items) {
  Gifts::List gifts;
  for (auto& entry : items) {
    json item = itemOf(entry);
    auto type = numberOf(item, "reward_type"), idx = numberOf(item, "reward_idx");
    auto count = countOf(entry);
    // An entry that cannot be read is skipped and the others still count, whereas readItems()
    // gives up the whole letter.
    if (type && idx && count && canGive(*type, *count)) gifts.push_back({*type, *idx, *count});
  }
  return gifts;
}

// False when one of its numbers cannot be read. The last item decides whether the letter can be received.
static bool readItems(const json& items, Post& post) {
  for (auto& entry : items) {
    post.isCanReceive = textOf(entry, "chartName") == LocalServices::giftBox;
    // Entries of other charts are not shown to the player, yet giftsIn() still collects them
    // below.
    if (!post.isCanReceive) continue;
    json item = itemOf(entry);
    auto idx = numberOf(item, "idx"), type = numberOf(item, "reward_type"), reward = numberOf(item, "reward_idx"),
         count = numberOf(entry, "itemCount");
    if (!idx || !type || !reward || !count || !canGive(*type, *count)) return false;
    // Equal rewards share one key, which starts at 0: two entries of 3 are shown as 6.
    int& sum = post.postRewardDic[{*idx, textOf(item, "name"), *type, *reward}];
    // Each count fits an int, but their sum may not, and plain signed overflow would be undefined.
    if (__builtin_add_overflow(sum, *count, &sum)) return false;
  }
  post.gifts = giftsIn(items);
  return true;
}

// Currencies are for the sawmill that is played. Cards go home: the event's end with it.
static Gifts::Given give(const Gifts::List& gifts) {
  Gifts::List currencies, others;
  for (auto& gift : gifts) {
    if (gift.rewardType == Config::RewardType::Package)
      GameRoot::ShopSystem().grantPackage(gift.rewardIdx);
    else
      (gift.rewardType == Config::RewardType::Currency ? currencies : others).push_back(gift);
  }
  auto given = Gifts::grant(others, {.sawmill = GameType::Main});
  // Only the rewards of the currencies are added; the boxes in the result are those of the other
  // gifts. Packages do not appear in it.
  for (auto& currency : Gifts::grant(currencies).rewards) given.rewards.push_back(currency);
  GameRoot::UserData().Save(true);
  return given;
}

// --- notes of what was asked for ---

static AskedLetterData* noteOf(const std::string& account, const std::string& inDate) {
  auto& notes = GameRoot::UserData().AskedLetters;
  auto note =
      std::ranges::find_if(notes, [&](auto& letter) { return letter.account == account && letter.inDate == inDate; });
  // This points into the list itself, so it holds only until a note is added or erased.
  return note == notes.end() ? nullptr : &*note;
}

static Gifts::List takeNote(const std::string& account, const std::string& inDate) {
  auto* note = noteOf(account, inDate);
  if (!note) return {};
  auto& notes = GameRoot::UserData().AskedLetters;
  // The gifts must be moved out first, as erase() destroys the note that holds them.
  Gifts::List gifts = std::move(note->gifts);
  notes.erase(notes.begin() + (note - notes.data()));
  GameRoot::UserData().Save(false);
  return gifts;
}

// What the server still has it has not given.
void BackendPost::settleNotes(const std::string& account, const json& letters) {
  Gifts::List lost;
  // The loop runs over a copy, because takeNote() erases from the list itself.
  for (auto& letter : std::vector(GameRoot::UserData().AskedLetters)) {
    if (letter.account != account) continue;
    // The note goes in either case: a letter that still waits gets a new one when it is asked for
    // again.
    auto gifts = takeNote(account, letter.inDate);
    bool isWaiting = std::ranges::any_of(letters, [&](auto& one) { return textOf(one, "inDate") == letter.inDate; });
    if (!isWaiting) lost.insert(lost.end(), gifts.begin(), gifts.end());
  }
  if (!lost.empty()) Gifts::show(give(lost));
}

// --- asking the server ---

void BackendPost::AsyncPostListGet(engine::Callback<> cbAction) {
  auto& plugins = GameRoot::PluginSystem();
  auto& login = plugins.BackEndProp->Login;
  // A letter that is asked for at the same time may be in the list or not.
  int asked = receiving_ ? -1 : asked_;
  auto answered = [this, cbAction, asked, account = login.id()](const HttpAnswer& answer) {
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
      if (readItems(listIn(entry, "items"), post)) postList.push_back(std::make_shared<Post>(std::move(post)));
    }
    // A letter asked for since this request began has raised asked_. Its note must stay for its
    // own answer, or the gifts could be granted here and there.
    if (asked == asked_ && content.contains("postList")) settleNotes(account, listIn(content, "postList"));
    cbAction();
  };
  plugins.Services->post("/posts", {{"token", login.token()}}, {this, answered});
}

void BackendPost::AsyncPostReceive(const std::shared_ptr<Post>& post, engine::Callback<> cbAction) {
  if (receiving_ || std::ranges::find(postList, post) == postList.end()) return;
  receiving_ = post;
  ++asked_;
  auto& plugins = GameRoot::PluginSystem();
  auto& login = plugins.BackEndProp->Login;
  auto& user = GameRoot::UserData();
  // A note from an earlier try means that the server may have given this letter already. This must
  // be known before a new note is added.
  bool isAskedAgain = noteOf(login.id(), post->inDate);
  if (!isAskedAgain) user.AskedLetters.push_back({login.id(), post->inDate, post->gifts});
  // The note is saved before the request leaves, so it is still there if the game ends during the
  // wait.
  user.Save(true);
  auto answered = [this, cbAction, isAskedAgain, account = login.id()](const HttpAnswer& answer) {
    // Cleared at once, so whichever way this ends, the next letter can be received.
    auto post = std::exchange(receiving_, nullptr);
    json content = contentOf(answer);
    bool isGone = answer.status == 404, wasGiven = isGone && isAskedAgain;  // the first time
    if (!content.is_object() && !wasGiven) {
      bool isRefused = answer.status >= 400 && answer.status < 500;
      // A 4xx at the first try means that nothing was given. With no answer or a 5xx that is
      // uncertain, so the note stays for settleNotes().
      if (isRefused && !isAskedAgain) takeNote(account, post->inDate);
      if (isGone) return BackendReturnObjectExtention::tell("str_backend_post_invalidpost");
      BackendReturnObjectExtention::ErrorChecker(answer);
      return;
    }
    std::erase(postList, post);
    // The note is taken even when the server's own items are used; otherwise the next list, which
    // lacks the letter, would grant it again.
    auto noted = takeNote(account, post->inDate);
    Gifts::showBoxes(give(wasGiven ? noted : giftsIn(listIn(content, "postItems"))).boxes);
    cbAction();
  };
  plugins.Services->post("/posts/receive", {{"token", login.token()}, {"inDate", post->inDate}}, {this, answered});
}
