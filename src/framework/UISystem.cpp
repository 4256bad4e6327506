#include "framework/UISystem.hpp"

#include "engine/driver/Commands.hpp"
#include "engine/Log.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/World.hpp"
#include "framework/Loading.hpp"
#include "framework/SoundPlayer.hpp"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

using engine::Object;
using engine::Ref;

static constexpr float musicUnderPopups = 0.8f;

static UISystem* currentSystem = nullptr;

UISystem::UISystem() { currentSystem = this; }
UISystem::~UISystem() { currentSystem = nullptr; }
bool UISystem::exists() { return currentSystem != nullptr; }
UISystem& UISystem::current() {
  if (currentSystem) return *currentSystem;
  std::fputs("There is no UISystem.\n", stderr);
  std::abort();
}

// --- opening ---

UIBase* UISystem::cached(const ScreenClass& kind) const {
  auto at = cachedUIs.find(&kind);
  return at == cachedUIs.end() ? nullptr : at->second.get();
}

void UISystem::open(const ScreenClass& kind, Opening opening) {
  if (UIBase* screen = cached(kind)) return show(kind, *screen, opening);
  if (cachedUIs.contains(&kind)) {  // still loading
    if (opening.onClose)
      waiting_[&kind].push_back([onClose = opening.onClose](UIBase& shown) { shown.OnUIHide.add(onClose); });
    return;
  }
  auto arrived = [this, &kind, opening](UIBase& screen) { show(kind, screen, opening); };
  load(kind, arrived, opening.onClose);
}

UISystem::Openers& UISystem::openers() {
  static Openers all;
  return all;
}
bool UISystem::openNamed(std::string_view name, engine::Callback<> OnClose) {
  auto opener = openers().find(name);
  if (opener == openers().end()) return false;
  opener->second(*this, std::move(OnClose));
  return true;
}

static engine::Command openCommand{"open", "SCREEN", [](const engine::Words& words) {
                                     if (!UISystem::current().openNamed(words.text(0)))
                                       throw engine::CommandError("there is no such screen");
                                   }};

void UISystem::closeNamed(std::string_view name) {
  for (auto popups = openPopupList; auto& popup : popups)
    if (popup && popup->object.name == name) popup->Hide();
}
static engine::Command closeCommand{"close", "SCREEN",
                                    [](const engine::Words& words) { UISystem::current().closeNamed(words.text(0)); }};

void UISystem::preload(const ScreenClass& kind) {
  if (!cachedUIs.contains(&kind)) load(kind, [](UIBase&) {});
}

void UISystem::load(const ScreenClass& kind, std::function<void(UIBase&)> arrived, engine::Callback<> failed) {
  cachedUIs[&kind] = {};
  Object& parent = kind.path.hud ? *HUDUIRootT : kind.path.world ? *WorldCanvas : *UIRootT;
  engine::instantiateLater(kind.path.path, parent,
                           [this, alive = engine::AnyRef(this), &kind, arrived, failed](Object* object) {
                             if (!alive) return;
                             UIBase* screen = object ? kind.find(*object) : nullptr;
                             // Forgotten meanwhile (the scene has changed), or of no use: the next open tries again.
                             auto entry = cachedUIs.find(&kind);
                             if (!screen || entry == cachedUIs.end()) {
                               if (object) object->destroy();
                               if (!screen) engine::log::warning("{} could not be opened", kind.path.path);
                               if (entry == cachedUIs.end()) return;
                               cachedUIs.erase(entry);
                               return failed();
                             }
                             entry->second = screen;
                             arrived(*screen);
                           });
}

void UISystem::show(const ScreenClass& kind, UIBase& screen, const Opening& opening) {
  screen.EndHide();
  Ref<UIBase> still = &screen;
  if (!screen.object.activeSelf()) {
    if (LockScreen) LockScreen->setActive(true);
    screen.OnUIHide.clear();
    std::erase(openPopupList, still);
  }
  screen.OnUIShowBefore.set({this, [this] {
                               if (LockScreen) LockScreen->setActive(false);
                             }});
  screen.Show();
  screen.object.setActive(true);
  switch (screen.uiType) {
    case UIBaseType::Page:
      placePage(screen);
      break;
    case UIBaseType::Popup:
      placePopup(kind, screen, cacheMode && opening.caching);
      break;
    case UIBaseType::Top:
      screen.canvas().layer = "Top";
      screen.canvas().order = START_TOP_SORTING_NUMBER;
      break;
    case UIBaseType::Ingame:
      break;
  }
  if (opening.onClose) screen.OnUIHide.add(opening.onClose);  // beside those of who opened it before
  screen.CustomSortingOrder();
  if (auto waiting = waiting_.extract(&kind))
    for (auto& tell : waiting.mapped()) tell(screen);
  if (opening.onLoad && still) opening.onLoad(screen);
}

void UISystem::placePage(UIBase& screen) {
  bool listed = std::find(screenActionList.begin(), screenActionList.end(), &screen) != screenActionList.end();
  if (!listed && dynamic_cast<IScreenAction*>(&screen)) screenActionList.emplace_back(&screen);
  screen.canvas().layer = "Page";
  screen.canvas().order = START_PAGE_SORTING_NUMBER;
  screen.OnUIHide.add({this, [this, page = &screen] { std::erase(screenActionList, Ref<UIBase>(page)); }});
}

void UISystem::placePopup(const ScreenClass& kind, UIBase& screen, bool keep) {
  screen.canvas().layer = "Popup";
  screen.canvas().overrideSorting = true;
  bool isNew = std::find(openPopupList.begin(), openPopupList.end(), &screen) == openPopupList.end();
  if (isNew) openPopupList.emplace_back(&screen);
  calculatePopupSortingOrder();
  screen.ReOderParticleInUIBase();
  screen.OnUIShowBefore.add(
      {&screen, &UIBase::ReOderParticleInUIBase});  // those in children that are hidden until then
  if (!isNew) return;
  screen.OnUIHide.add({this, [this, &kind, keep, popup = &screen] {
                         if (!keep) cachedUIs.erase(&kind);
                         popupClosed(*popup);
                       }});
  // A frame later: its own OnHideAfter may still use its parts.
  auto destroy = [popup = Ref<Object>(&screen.object)] {
    engine::World::current().later([popup] {
      if (popup) popup->destroy();
    });
  };
  if (!keep) screen.OnUIHideAfter.add({&screen, destroy});
}

void UISystem::popupClosed(UIBase& screen) {
  screen.canvas().order = 0;
  std::erase(openPopupList, Ref<UIBase>(&screen));
  calculatePopupSortingOrder();
  calculateHUDAction();
}

void UISystem::raise(UIBase& front, UIBase& other) {
  front.SaveOringSortingData();
  front.canvas().layer = other.canvas().layer;
  front.canvas().order = other.canvas().order + 99;
}

// --- popups ---

UIBase* UISystem::GetOpenPopupLastUI() const { return openPopupList.empty() ? nullptr : openPopupList.back().get(); }

bool UISystem::isOpenOrComing() const {
  return !openPopupList.empty() || !std::ranges::all_of(cachedUIs, [](auto& entry) { return bool(entry.second); });
}
bool UISystem::isFree() const { return !Lesson && !isOpenOrComing() && !Loading::isAnyShown(); }

void UISystem::ClosePopupAll() {
  for (auto popups = openPopupList; auto& popup : popups)
    if (popup) popup->Hide();
  SoundPlayer::Instance()->SetBGMVolume();
}

void UISystem::ClosePopupBackBtn() {
  UIBase* top = GetOpenPopupLastUI();
  if (top && top->IsShown() && !top->DontCloseInteraction) top->Hide();
}

void UISystem::calculatePopupSortingOrder() {
  std::erase_if(openPopupList, [](auto& popup) { return !popup || !popup->object.activeSelf(); });
  int order = START_POPUP_SORTING_NUMBER;
  for (auto& popup : openPopupList) {
    popup->canvas().order = order;
    order += 100;
  }
  for (auto* hud : openHuds()) hud->ScreenAction(openPopupList.empty());
  auto& sound = *SoundPlayer::Instance();
  sound.SetBGMVolume(openPopupList.empty() ? -1 : musicUnderPopups * sound.BGM_VOLUME());
}

void UISystem::calculateHUDAction() {
  if (!openPopupList.empty()) return;
  ScreenAction(true, UIBase::HUDType::All);
  ScreenTopOn(false, UIBase::HUDType::All);
}

// --- the HUD's parts ---

std::vector<IScreenAction*> UISystem::openHuds() const {
  std::vector<IScreenAction*> huds;
  for (auto& screen : screenActionList)
    if (auto* hud = dynamic_cast<IScreenAction*>(screen.get())) huds.push_back(hud);
  return huds;
}
std::vector<IScreenAction*> UISystem::hudsWith(UIBase::HUDType part) const {
  auto huds = openHuds();
  std::erase_if(huds, [part](auto* hud) {
    auto parts = hud->HudType();
    return std::find(parts.begin(), parts.end(), part) == parts.end();
  });
  return huds;
}
void UISystem::ScreenAction(bool value, UIBase::HUDType type) {
  for (auto* hud : hudsWith(type)) hud->ScreenAction(value);
}
void UISystem::ScreenTopOn(bool value, UIBase::HUDType type) {
  for (auto* hud : hudsWith(type)) hud->ScreenTopOn(value);
}
bool UISystem::IsScreenAction(UIBase::HUDType type) const {
  auto huds = hudsWith(type);
  return !huds.empty() && huds[0]->IsScreenAction();
}
bool UISystem::IsScreenTopOn(UIBase::HUDType type) const {
  auto huds = hudsWith(type);
  return !huds.empty() && huds[0]->IsScreenTopOn();
}

// --- memory ---

void UISystem::ClearDeActiveUI() {
  std::erase_if(cachedUIs, [](auto& entry) {
    UIBase* screen = entry.second.get();
    if (!screen || screen->object.activeSelf()) return false;
    screen->object.destroy();
    return true;
  });
}

void UISystem::UnLoadUIAll() {
  for (auto& [kind, screen] : std::exchange(cachedUIs, {}))
    if (screen) screen->object.destroy();
  for (auto& [kind, container] : std::exchange(cachedIngameUITrans, {}))
    if (container) container->destroy();
  areLabelsShown_ = true;
  openPopupList.clear();
  screenActionList.clear();

  if (LockScreen) LockScreen->setActive(false);
  SoundPlayer::Instance()->SetBGMVolume();
}

// --- language ---

void UISystem::AddLocalizeRefresh(ILocalizeRefresh& refresher) {
  if (std::find(RefreshComponentList.begin(), RefreshComponentList.end(), &refresher) == RefreshComponentList.end())
    RefreshComponentList.push_back(&refresher);
}
void UISystem::RemoveLocalizeRefresh(ILocalizeRefresh& refresher) {
  if (currentSystem) std::erase(currentSystem->RefreshComponentList, &refresher);
}
void UISystem::RefreshTexts() {
  for (auto all = RefreshComponentList; auto* refresher : all) refresher->RefreshText();
}

// --- floating labels ---

Object* UISystem::container(const LabelClass& kind) const {
  auto at = cachedIngameUITrans.find(&kind);
  return at == cachedIngameUITrans.end() ? nullptr : at->second.get();
}

void UISystem::loadFloating(const LabelClass& kind, std::function<void(Object&)> onSuccess, bool caching, float scale) {
  if (Object* all = container(kind); caching && all && !all->children().empty()) {
    all->moveLast();
    return onSuccess(*all->children()[0]);
  }
  Object& root = kind.path.world ? *WorldCanvas : *UIRootT;
  engine::instantiateLater(kind.path.path, root,
                           [this, alive = engine::AnyRef(this), &kind, onSuccess, scale](Object* label) {
                             if (!alive || !label) return;
                             Object* all = container(kind);
                             if (!all) {
                               all = &label->parent()->addChild(std::string(kind.name));
                               all->place.setWorldPosition({0, 0});
                               all->place.setScale(scale);
                               all->setActive(areLabelsShown_);
                               cachedIngameUITrans[&kind] = all;
                               UpdateFloatingUIDepth();
                             }
                             label->setParent(*all);
                             label->setActive(true);
                             onSuccess(*label);
                           });
}

void UISystem::eachLabel(const LabelClass& kind, int except, const std::function<void(Object&)>& visit) {
  Object* all = container(kind);
  for (int i = 0; all && i < int(all->children().size()); ++i)
    if (i != except) visit(*all->children()[size_t(i)]);
}

void UISystem::SetFloatingUIActiveAll(bool value) {
  areLabelsShown_ = value;
  for (auto& [kind, container] : cachedIngameUITrans)
    if (container) container->setActive(value);
}

void UISystem::UpdateFloatingUIDepth() {
  std::vector<std::pair<int, Object*>> ordered;
  for (auto& [kind, container] : cachedIngameUITrans)
    if (container && kind->path.depth > 0) ordered.push_back({kind->path.depth, container.get()});
  std::sort(ordered.begin(), ordered.end(), [](auto& a, auto& b) { return a.first < b.first; });
  for (auto& [depth, container] : ordered) container->moveLast();
}
