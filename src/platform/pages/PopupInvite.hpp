// Friends who came through this player's link, and what they bring.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/GameTime.hpp"
#include "framework/UIBase.hpp"
#include "ui/common/ItemArticle.hpp"
#include "ui/common/Rows.hpp"

#include <vector>

class ProgressText;
namespace Quenfel {
struct InviteFriendData;
}

class ItemInvite : public engine::Component {
public:
  engine::Ref<ItemArticleTotal> article;
  engine::Ref<engine::Button> btnReceive, btnInfo;
  engine::Ref<engine::Text> textInfo;
  engine::Ref<ProgressText> textProgress;
  std::vector<engine::Ref<engine::Object>> stateBtns;  // received, in progress, to be received

  void Set(int step);  // row of InviteFriend
  void OnClickReceive();
  void OnClickInfo();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  const Quenfel::InviteFriendData* row() const;

  int idx = -1;
};

class PopupInvite : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupInvite"};

  engine::Ref<engine::Button> btnInvite, btnInfo;
  engine::Ref<engine::Text> textInviteCnt;
  engine::Ref<ItemInvite> instObj;  // the first row

  void Refresh();
  void PlaceOption() { Option = false; }  // analytics counts what is shared as shared in a popup
  void OnClickInvite();

  void OnShowBefore() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<ItemInvite> rows_;
  GameTime reqTime;  // when the friends were last counted
  bool Option = true;
};

namespace ProjectUtility {

// Lets the player share the link; the first time and then once a day that pays gems. `successAction` runs once it was
// shared.
void FriendInvite(engine::Callback<> successAction, engine::Callback<> endAction, bool placeSetting);

}  // namespace ProjectUtility
