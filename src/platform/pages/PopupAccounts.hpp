// The provider's dialog: who plays on this machine. Choosing a profile signs in, closing the popup does not.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "ui/widgets/Rows.hpp"

#include <memory>
#include <string>

class ItemAccount : public engine::Component {
public:
  engine::Ref<engine::Text> Name, Id;
  engine::Ref<engine::Button> ChooseBtn;
  engine::Callback<> OnChoose;

  void fields(engine::Fields& f) override;
  void loaded() override;
};

class PopupAccounts : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupAccounts"};
  using Answer = engine::Callback<const std::string&>;  // the profile's id; empty: none was chosen

  engine::Ref<engine::Object> List;
  engine::Ref<ItemAccount> account;  // its first row
  engine::Ref<engine::Button> NewBtn;
  engine::Ref<engine::Text> NewName;

  static void Ask(Answer answer);

  void fields(engine::Fields& f) override;
  void loaded() override;
  void OnHideBefore() override;

private:
  void load();
  void makeProfile();
  void choose(std::string id);

  Rows<ItemAccount> rows_;
  std::shared_ptr<std::string> chosen_;  // of the question that is open; outlives the popup, which may not be kept
};
