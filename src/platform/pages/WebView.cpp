/*
 * Reads a page file line by line and builds it from copies of three template objects. The visited
 * pages are kept in way_ with at_ marking the current one; LoadURL, GoBack, GoForward and follow
 * change these and then have showPage rebuild everything.
 */
#include "platform/pages/WebView.hpp"

#include "engine/Fields.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"

#include <fstream>

static engine::Known<WebView> known{"WebView"};

void WebView::fields(engine::Fields& f) {
  f.add<&WebView::View, &WebView::Heading, &WebView::Paragraph, &WebView::Link, &WebView::missing>(this);
}
void WebView::loaded() {
  for (auto& part : {Heading, Paragraph, Link}) part->setActive(false);
}

void WebView::LoadURL(const std::string& page) {
  way_ = {page};
  at_ = 0;
  showPage();
}
void WebView::GoBack() {
  if (!CanGoBack()) return;
  --at_;
  showPage();
}
void WebView::GoForward() {
  if (!CanGoForward()) return;
  ++at_;
  showPage();
}
void WebView::follow(const std::string& link) {
  const std::string& here = way_[at_];
  // Links are relative to the folder of the current page: from "faq/en/start", "managers" gives
  // "faq/en/managers". The name is built before resize and push_back, which may move the string
  // that `here` refers to.
  std::string page = here.substr(0, here.rfind('/') + 1) + link;
  // Following a link after going back drops the pages that lay ahead, as a browser does.
  way_.resize(at_ + 1);
  way_.push_back(page);
  GoForward();
}

engine::Object& WebView::add(engine::Object& part, const std::string& text) {
  engine::Object& copy = engine::clone(part);
  copy.setActive(true);
  copy.below<engine::Text>()[0]->setText(text);
  parts_.emplace_back(&copy);
  return copy;
}

void WebView::showPage() {
  // Parts may already be gone, so each reference is tested first.
  for (auto& part : parts_)
    if (part) part->destroy();
  parts_.clear();
  std::ifstream page(engine::findAsset(way_[at_] + ".md"));
  for (std::string line; std::getline(page, line);) {
    // In "[How do managers work?](managers)" middle is 22: the label is the 21 letters after the
    // bracket, and the target the 8 from position 24, without the closing one.
    size_t middle = line.find("](");
    if (line.starts_with("# "))
      add(*Heading, line.substr(2));
    else if (line.starts_with('[') && line.ends_with(')') && middle != line.npos)
      add(*Link, line.substr(1, middle - 1))
          .get<engine::Button>()
          ->onClick.add({this, [this, to = line.substr(middle + 2, line.size() - middle - 3)] { follow(to); }});
    else if (!line.empty())
      add(*Paragraph, line);
  }
  // A file that can't be opened yields no lines, so it ends here just like an empty one.
  if (parts_.empty()) add(*Paragraph, localized(missing));
  View->setPosition({0, 1});
  OnPage.run();
}
