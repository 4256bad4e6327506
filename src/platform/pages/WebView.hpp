// Shows small pages of text that lead to one another, and remembers the way through them. A page is a file of headings,
// paragraphs and links to pages beside it:
//
//   # Who plants new trees?
//   Planters do.
//   [How do managers work?](managers)
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>
#include <vector>

class WebView : public engine::Component {
public:
  engine::Ref<engine::ScrollView> View;
  engine::Ref<engine::Object> Heading, Paragraph, Link;  // copied for each part of a page
  std::string missing;                                   // key of the text for a page that can't be shown

  void LoadURL(
      const std::string& page);  // "faq/en/start", without its ending; what was open before can't be gone back to
  bool CanGoBack() const { return at_ > 0; }
  bool CanGoForward() const { return at_ + 1 < way_.size(); }
  void GoBack();
  void GoForward();
  engine::Hook<> OnPage;  // another one is shown

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void follow(const std::string& link);
  void showPage();
  engine::Object& add(engine::Object& part, const std::string& text);

  std::vector<std::string> way_;
  size_t at_ = 0;
  std::vector<engine::Ref<engine::Object>> parts_;
};
