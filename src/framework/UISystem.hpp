// Opens the pages, popups and HUDs by class and keeps one of each:
//
//   GameRoot::UISystem().OpenUI<PopupMessage>({this, [](PopupMessage& popup) { popup.SetText("str_quit"); }});
//
// Popups are stacked; while one is open the HUD slides out and the music is softer. The back key closes the top one.
#pragma once
#include "engine/Fields.hpp"
#include "engine/Names.hpp"
#include "framework/UIBase.hpp"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// A HUD that makes room for popups.
class IScreenAction {
public:
  virtual ~IScreenAction() = default;
  virtual std::vector<UIBase::HUDType> HudType() const = 0;
  virtual bool IsScreenAction() const = 0;    // slid in
  virtual void ScreenAction(bool value) = 0;  // slides in or out
  virtual bool IsScreenTopOn() const = 0;     // raised above the popups
  virtual void ScreenTopOn(bool value) = 0;
};

// A label that follows something on the stage. Its class says where its file is and how high it is drawn.
struct FloatUIPath {
  const char* path;
  bool world = true;
  int depth = 0;  // 0: takes no part in the order
};
class IFloatingUI {
public:
  virtual ~IFloatingUI() = default;
  virtual void Init(engine::Object& parent) = 0;
  virtual void Hide() = 0;
};

class UISystem : public engine::Tracked {
public:
  UISystem();
  ~UISystem();
  static UISystem& current();  // the one that GameRoot owns
  static bool exists();

  static constexpr int START_PAGE_SORTING_NUMBER = 100;
  static constexpr int START_POPUP_SORTING_NUMBER = 10000;
  static constexpr int START_TOP_SORTING_NUMBER = 20000;

  // --- set once at start-up ---
  engine::Ref<engine::Object> UIRootT, HUDUIRootT, WorldCanvas;
  engine::Ref<engine::Object> LockScreen;  // keeps touches away until a screen begins to show
  bool cacheMode = true;                   // off on small devices: popups are dropped when they close

  // --- screens ---
  // OnLoad runs in this call when the screen is cached, else when its file has arrived. While it is loading the OnLoad
  // of further requests is dropped. OnClose runs in any case, also when the file can't be loaded.
  template <class T>
  void OpenUI(engine::Callback<T&> OnLoad = {}, engine::Callback<> OnClose = {}, bool caching = true) {
    Opening opening{{}, std::move(OnClose), caching};
    if (OnLoad) opening.onLoad = [OnLoad](UIBase& screen) { OnLoad(static_cast<T&>(screen)); };
    open(screenClass<T>(), std::move(opening));
  }
  // Nothing while it has never been opened or is loading; `onLoadWait` is then called when it is next shown.
  template <class T>
  T* GetUI(engine::Callback<T&> onLoadWait = {}) {
    auto* screen = static_cast<T*>(cached(screenClass<T>()));
    if (!screen && onLoadWait)
      waiting_[&screenClass<T>()].push_back([onLoadWait](UIBase& shown) { onLoadWait(static_cast<T&>(shown)); });
    return screen;
  }
  template <class T>
  void CloseUI() {
    if (T* screen = GetUI<T>()) screen->Hide();
  }
  template <class T>
  bool isOpenUI() const {  // popups only
    for (auto& popup : openPopupList)
      if (dynamic_cast<T*>(popup.get())) return true;
    return false;
  }
  template <class T>
  void PreLoadUI() {
    preload(screenClass<T>());
  }
  template <class T>
  static const char* GetUIPath() {  // Spare
    return T::path.path;
  }
  // By the name of its class, for buttons and scripts. False while there is no such screen.
  bool openNamed(std::string_view name, engine::Callback<> OnClose = {});
  void closeNamed(std::string_view name);
  // T just above the popups that cover U, and back.
  template <class T, class U>
  void FrontUIbyUI() {  // Spare
    if (T* front = GetUI<T>())
      if (U* other = GetUI<U>()) raise(*front, *other);
  }
  template <class T>
  void RecoveryUIOrder() {  // Spare
    if (T* screen = GetUI<T>()) screen->RecoverySortingData();
  }

  // --- popups ---
  std::vector<engine::Ref<UIBase>> openPopupList;  // bottom first
  UIBase* GetOpenPopupLastUI() const;
  int GetOpenPopupCount() const { return int(openPopupList.size()); }
  bool isOpenOrComing() const;         // any popup
  engine::Ref<engine::Object> Lesson;  // the tutorial that runs: nothing opens over it by itself
  bool isFree() const;                 // neither of them, nor a loading screen: what waits for its turn may come
  void ClosePopupAll();
  void ClosePopupBackBtn();  // the back key: does nothing while the top popup is coming up

  // --- memory ---
  void ClearDeActiveUI();  // hidden screens are built anew next time
  void UnLoadUIAll();      // every screen and label: before a scene goes

  // --- the HUD's parts ---
  void ScreenAction(bool value, UIBase::HUDType type);
  void ScreenTopOn(bool value, UIBase::HUDType type);
  bool IsScreenAction(UIBase::HUDType type) const;
  bool IsScreenTopOn(UIBase::HUDType type) const;
  void calculatePopupSortingOrder();
  void calculateHUDAction();

  // --- language ---
  std::vector<ILocalizeRefresh*> RefreshComponentList;
  void AddLocalizeRefresh(ILocalizeRefresh& refresher);
  static void RemoveLocalizeRefresh(ILocalizeRefresh& refresher);  // also after the game has ended
  void RefreshTexts();                                             // tells all of them

  // --- floating labels: all of one class hang in one container ---
  // With `caching` the first label of the class is used again. The first load fixes the scale of the class.
  template <class T>
  void LoadFloatingUI(engine::Callback<T&> onSuccess, bool caching = false, float scale = 1) {
    auto arrived = [onSuccess](engine::Object& label) {
      if (onSuccess)
        onSuccess(*label.get<T>());
      else
        label.destroy();  // what it should have followed is gone
    };
    loadFloating(labelClass<T>(), arrived, caching, scale);
  }
  template <class T>
  engine::Object* GetFloatingUI() const {  // Spare
    engine::Object* all = container(labelClass<T>());
    return all && !all->children().empty() ? all->children()[0].get() : nullptr;
  }
  template <class T>
  engine::Object* GetActiveFloatingUI() const {  // Spare
    if (engine::Object* all = container(labelClass<T>()))
      for (auto& label : all->children())
        if (label->activeSelf()) return label.get();
    return nullptr;
  }
  template <class T>
  void SetFloatingUIActive(bool value) {  // Spare
    if (engine::Object* all = container(labelClass<T>())) all->setActive(value);
  }
  void SetFloatingUIActiveAll(bool value);
  template <class T>
  void SetFloatingUITargetActive(bool value, int exceptchild = -1) {  // Spare
    eachLabel(labelClass<T>(), exceptchild, [value](engine::Object& label) { label.setActive(value); });
  }
  template <class T>
  void SetFloatingUITargetAniHide(int exceptchild = -1) {
    eachLabel(labelClass<T>(), exceptchild, [](engine::Object& label) { label.get<IFloatingUI>()->Hide(); });
  }
  void UpdateFloatingUIDepth();

private:
  template <class T>
  friend struct KnownScreen;
  using Openers = std::map<std::string, std::function<void(UISystem&, engine::Callback<>)>, std::less<>>;
  static Openers& openers();

  struct ScreenClass {
    UIPath path;
    UIBase* (*find)(engine::Object&);
  };
  struct LabelClass {
    FloatUIPath path;
    std::string_view name;
  };
  struct Opening {
    std::function<void(UIBase&)> onLoad;
    engine::Callback<> onClose;
    bool caching = true;
  };
  template <class T>
  static const ScreenClass& screenClass() {
    static const ScreenClass known{T::path, [](engine::Object& object) -> UIBase* { return object.get<T>(); }};
    return known;
  }
  template <class T>
  static const LabelClass& labelClass() {
    static const LabelClass known{T::path, engine::className<T>()};
    return known;
  }

  void open(const ScreenClass& kind, Opening opening);
  void preload(const ScreenClass& kind);
  void load(const ScreenClass& kind, std::function<void(UIBase&)> arrived, engine::Callback<> failed = {});
  void show(const ScreenClass& kind, UIBase& screen, const Opening& opening);
  void placePage(UIBase& screen);
  void placePopup(const ScreenClass& kind, UIBase& screen, bool keep);
  void popupClosed(UIBase& screen);
  std::vector<IScreenAction*> openHuds() const;
  std::vector<IScreenAction*> hudsWith(UIBase::HUDType part) const;
  UIBase* cached(const ScreenClass& kind) const;
  static void raise(UIBase& front, UIBase& other);

  void loadFloating(const LabelClass& kind, std::function<void(engine::Object&)> onSuccess, bool caching, float scale);
  engine::Object* container(const LabelClass& kind) const;
  void eachLabel(const LabelClass& kind, int except, const std::function<void(engine::Object&)>& visit);

  std::unordered_map<const ScreenClass*, engine::Ref<UIBase>> cachedUIs;  // empty: still loading
  std::unordered_map<const ScreenClass*, std::vector<std::function<void(UIBase&)>>> waiting_;
  std::unordered_map<const LabelClass*, engine::Ref<engine::Object>> cachedIngameUITrans;
  bool areLabelsShown_ = true;  // also those of a class that is loaded for the first time
  std::vector<engine::Ref<UIBase>> screenActionList;
};

// Makes a screen known to files, and to whatever opens it by name; `prepare` is then its OnLoad.
//
//   static KnownScreen<PageShop> known{"PageShop"};
template <class T>
struct KnownScreen : engine::Known<T> {
  explicit KnownScreen(
      const char* name, void (*prepare)(T&) = [](T&) {})
      : engine::Known<T>(name) {
    UISystem::openers()[name] = [prepare](UISystem& ui, engine::Callback<> onClose) {
      ui.OpenUI<T>(prepare, std::move(onClose));
    };
  }
};
