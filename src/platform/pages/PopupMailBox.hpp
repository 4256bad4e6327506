// The letters that wait for the player, each with its gifts.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/Config.hpp"
#include "framework/UIBase.hpp"
#include "ui/rewards/ItemArticle.hpp"
#include "ui/widgets/Rows.hpp"

#include <memory>
#include <vector>

// Declared only, which is enough for a shared_ptr or a reference; the code that reads a letter's
// fields needs the full type.
struct Post;

// One row of the mailbox; it shows the letter last given to Init and can be given another at any
// time.
class ItemMail : public engine::Component {
public:
  engine::Ref<engine::Text> date, expire, content;
  engine::Ref<engine::Button> receiveBtn;
  std::vector<engine::Ref<ItemArticleTotal>> itemArticles;

  // The letter must not be null, as its fields are read right away.
  void Init(std::shared_ptr<Post> post);
  void OnClickReceive();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  // Shared ownership keeps the letter alive for this row and for a running request, even after the
  // list has dropped it.
  std::shared_ptr<Post> postData;
};

class PopupMailBox : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupMailBox"};

  engine::Ref<engine::Object> emptyRoot, listRoot;
  engine::Ref<ItemMail> postItem;  // the first row

  // Has to be called again whenever the list of letters changes; nothing here watches it.
  void Init();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<ItemMail> rows_;
};

// What a letter held.
class PopupMailReceive : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupMailReceive"};

  std::vector<engine::Ref<ItemArticleTotal>> itemArticles;
  engine::Ref<engine::Button> ConfirmBtn;

  // Draws from the letter during the call and keeps no reference to it.
  void Init(const Post& post);

  void fields(engine::Fields& f) override;
  void loaded() override;
};
