/*
 * Lists the letters that the back end holds in memory, lets the player receive one, and then shows
 * what was in it. The mailbox makes no request for the list itself; Init draws whatever postList
 * contains at that moment. A press on a row sends the request, and its answer updates the badge,
 * redraws the mailbox if there is one, and leads to the popup with the gifts. Rows and that popup
 * fill their cells through the same showGifts.
 */
#include "platform/pages/PopupMailBox.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "platform/Encoding.hpp"
#include "platform/pages/ServicePages.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/QfBackEndProp.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/popups/Toasts.hpp"

#include <algorithm>
#include <iterator>

static engine::Known<ItemMail> row{"ItemMail"};
static KnownScreen<PopupMailBox> known{"PopupMailBox", [](PopupMailBox& popup) { popup.Init(); }};
static KnownScreen<PopupMailReceive> received{"PopupMailReceive"};

// --- gifts ---

// A package is shown as what is in it.
static std::vector<Config::RewardItemData> giftsOf(const Post& post) {
  std::vector<Config::RewardItemData> gifts;
  for (auto& [gift, count] : post.postRewardDic) {
    if (gift.reward_type == Config::RewardType::Package)
      std::ranges::copy(ShopSystem::giftsIn(gift.reward_idx), std::back_inserter(gifts));
    else
      gifts.push_back({gift.reward_type, gift.reward_idx, count});
  }
  return gifts;
}

static void showGifts(const Post& post, const std::vector<engine::Ref<ItemArticleTotal>>& cells) {
  auto gifts = giftsOf(post);
  // Fits the list to the fixed number of cells: three gifts on five cells gain two empty entries,
  // and gifts beyond the last cell are not shown.
  gifts.resize(cells.size());  // a type of 0 hides its cell
  for (size_t i = 0; i < cells.size(); ++i) {
    cells[i]->isOnlyMain = gifts[i].rewardType != Config::RewardType::Currency;
    cells[i]->Set(gifts[i].rewardType, gifts[i].rewardIdx, gifts[i].rewardValue);
  }
}

// --- one letter ---

void ItemMail::fields(engine::Fields& f) {
  f.add<&ItemMail::date, &ItemMail::expire, &ItemMail::content, &ItemMail::receiveBtn, &ItemMail::itemArticles>(this);
}
void ItemMail::loaded() {
  receiveBtn->onClick.add({this, &ItemMail::OnClickReceive});
  // Gives the reason a player sees for a button that Init has made unusable.
  explainRefusal(*receiveBtn, [] { return localized("str_ui_mailbox_nothing"); });
}

static std::string dayOf(const std::string& date) {
  auto time = encoding::readIsoDate(date);
  // A date that cannot be read leaves the text empty instead of showing a wrong day.
  if (!time) return "";
  auto day = time->calendar();
  // Pads with zeros, so the fifth of March ends in "-03-05".
  return fmt::format("{:04}-{:02}-{:02}", day.year, day.month, day.day);
}
static std::string timeUntil(const std::string& date) {
  auto end = encoding::readIsoDate(date);
  if (!end) return "";
  // Counts from now to the end and drops the fraction, so 90.7 seconds become 90; the number is
  // negative once the end has passed.
  int seconds = int(end->secondsSince(TimeSystem::GetCurTime()));
  return localized("str_expire_post", ProjectUtility::GetTimeStringFormattingShort(seconds));
}

void ItemMail::Init(std::shared_ptr<Post> post) {
  postData = std::move(post);
  date->setText(dayOf(postData->sentDate));
  expire->setText(timeUntil(postData->expirationDate));
  content->setText(postData->content);
  receiveBtn->setInteractable(postData->isCanReceive);
  showGifts(*postData, itemArticles);
}

void ItemMail::OnClickReceive() {
  // The row may not have been given a letter yet, or the letter may have stopped being receivable
  // since it was drawn.
  if (!postData || !postData->isCanReceive) return;
  auto& server = *GameRoot::PluginSystem().BackEndProp;
  // Captures the letter and not the row: redrawing the list can give this row another letter
  // before the gifts are shown.
  auto done = [post = postData, &server] {
    server.updateBadge();
    auto& ui = GameRoot::UISystem();
    // The player may have left the mailbox in the meantime, so it is redrawn only if it can still
    // be found.
    if (auto* box = ui.GetUI<PopupMailBox>()) box->Init();
    showAnswer({&ui, [&ui, post] {
                  ui.OpenUI<PopupMailReceive>({&ui, [post](PopupMailReceive& popup) { popup.Init(*post); }});
                }});
  };
  server.Post.AsyncPostReceive(postData, {&server, done});  // the mailbox may have closed by then
}

// --- the list ---

void PopupMailBox::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupMailBox::emptyRoot, &PopupMailBox::listRoot, &PopupMailBox::postItem>(this);
}
void PopupMailBox::loaded() {
  UIBase::loaded();
  rows_ = Rows<ItemMail>(*postItem);
}

void PopupMailBox::Init() {
  // A reference to the live list, so calling Init again is enough to show letters that came or
  // went.
  auto& posts = GameRoot::PluginSystem().BackEndProp->Post.postList;
  emptyRoot->setActive(posts.empty());
  listRoot->setActive(!posts.empty());
  rows_.show(posts, [](ItemMail& row, const std::shared_ptr<Post>& post) { row.Init(post); });
}

// --- what was received ---

void PopupMailReceive::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupMailReceive::itemArticles, &PopupMailReceive::ConfirmBtn>(this);
}
void PopupMailReceive::loaded() {
  UIBase::loaded();
  ConfirmBtn->onClick.add({this, [this] { Hide(); }});
}
void PopupMailReceive::Init(const Post& post) { showGifts(post, itemArticles); }
