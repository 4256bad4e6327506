#include "engine/platform/Display.hpp"

#include "engine/Log.hpp"
#include "engine/platform/LargePages.hpp"
#include "engine/render/Painter.hpp"

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <filesystem>

#include <malloc.h>
#include <SDL.h>
#include <SDL_syswm.h>

namespace engine {

struct Display::Window {
  Options options;
  SDL_Window* window = nullptr;  // null: headless
  SDL_Surface* surface = nullptr;
  SDL_Renderer* renderer = nullptr;
  std::unique_ptr<Painter> painter;
  std::vector<SDL_FingerID> fingers;  // their places are their numbers; free ones are noFinger
  bool paused = false, cannotDraw = false;
  bool isLost = false;  // the screen's server has gone

  bool open();
  void outliveServer();
  void openRenderer();
  void openCard();
  void openProcessor();
  Vec2 pixels() const;
  Vec2 fromMouse(int x, int y) const;
  void add(const SDL_Event& event, std::vector<DisplayEvent>& events);
  void addWindowEvent(const SDL_WindowEvent& event, std::vector<DisplayEvent>& events);
  void addTouch(const SDL_TouchFingerEvent& event, std::vector<DisplayEvent>& events);
};

static constexpr SDL_FingerID noFinger = -1;

// Who closes the terminal closes the game, which saves then. `nohup` has the signal ignored, and it stays.
static void heedTerminal() {
  auto before = std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });  // SDL makes that a closed window
  if (before == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}

bool Display::Window::open() {
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");  // else naming a renderer in the environment makes it slow
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  // Left to itself, SDL falls back on a window that nobody can see.
  const char* screens = std::getenv("WAYLAND_DISPLAY") ? "x11,wayland" : "x11";
  SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, screens, SDL_HINT_DEFAULT);
  if (SDL_Init(SDL_INIT_VIDEO) != 0) return false;
  heedTerminal();

  Vec2 size = options.size;
  SDL_Rect desktop;
  if (SDL_GetDisplayUsableBounds(0, &desktop) == 0 && desktop.w > 0 && desktop.h > 0)
    size = size * std::min({1.f, float(desktop.w) / size.x, float(desktop.h) * 0.95f / size.y});
  window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.x),
                            int(size.y), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  return window != nullptr;
}

// What the driver of the window's OpenGL calls itself; "" when it has none.
static std::string driverName() {
  static constexpr unsigned rendererName = 0x1F01;
  auto getString = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
  const char* name = getString && SDL_GL_GetCurrentContext() ? getString(rendererName) : nullptr;
  return name ? name : "";
}

// Such a driver works everything out on the processor, and takes several times as long as SDL itself.
static bool isEmulated(const std::string& driver) {
  auto names = {"llvmpipe", "softpipe", "swrast", "Software Rasterizer", "SwiftShader"};
  return std::any_of(names.begin(), names.end(), [&](auto name) { return driver.find(name) != driver.npos; });
}

// Asking a driver takes longer than the whole start of the game without it.
static bool hasCard() {
  std::error_code error;
  if (std::filesystem::exists("/dev/nvidia0", error)) return true;
  for (std::filesystem::directory_iterator device("/dev/dri", error), end; !error && device != end;
       device.increment(error))
    if (device->path().filename().string().starts_with("renderD")) return true;
  return false;
}

// A function of the library that SDL loads; null where there is none.
template <class Function>
static Function* ofXlib(const char* name) {
  void* xlib = SDL_LoadObject("libX11.so.6");
  return xlib ? reinterpret_cast<Function*>(SDL_LoadFunction(xlib, name)) : nullptr;
}

// A card whose driver fails or is missing draws nothing. Xlib would end the program for it.
static SDL_Renderer* rendererOfCard(SDL_Window* window) {
  auto handleErrorsBy = ofXlib<decltype(XSetErrorHandler)>("XSetErrorHandler");
  XErrorHandler usual = handleErrorsBy ? handleErrorsBy([](::Display*, XErrorEvent*) { return 0; }) : nullptr;
  SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
  if (handleErrorsBy) handleErrorsBy(usual);
  return renderer;
}

void Display::Window::openCard() {
  if (options.renderer == "card" || (options.renderer.empty() && hasCard())) renderer = rendererOfCard(window);
  if (renderer && options.renderer.empty() && isEmulated(driverName())) {
    SDL_DestroyRenderer(renderer);
    renderer = nullptr;
  }
}

// Whatever the processor draws lies in textures. SDL asks for a surface beside them.
void Display::Window::openProcessor() {
  if (window) {
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");  // else the picture would reach the window through that driver
    if (!SDL_GetWindowSurface(window)) return;
    log::info("The processor draws");
  }
  surface = SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_RGB888);
  if (surface) renderer = SDL_CreateSoftwareRenderer(surface);
}

// Who logs out closes the game, too. This frame goes on to its end, for the save must not be half of one.
void Display::Window::outliveServer() {
  SDL_SysWMinfo info;
  SDL_VERSION(&info.version);
  if (!SDL_GetWindowWMInfo(window, &info) || info.subsystem != SDL_SYSWM_X11) return;
  auto tell = ofXlib<decltype(XSetIOErrorHandler)>("XSetIOErrorHandler");
  auto end = ofXlib<decltype(XSetIOErrorExitHandler)>("XSetIOErrorExitHandler");
  if (!tell || !end) return;
  tell([](::Display*) { return 0; });
  end(
      info.info.x11.display, [](::Display*, void* lost) { static_cast<Window*>(lost)->isLost = true; }, this);
}

void Display::Window::openRenderer() {
  if (window) openCard();
  if (!renderer) openProcessor();
  if (!renderer && window) renderer = rendererOfCard(window);  // not every screen takes what the processor has drawn
  if (renderer && !surface) log::info("The graphics card draws: {}", driverName());
  if (renderer)
    painter = std::make_unique<Painter>(renderer, pixels(), window);
  else
    log::warning("Nothing can be drawn on this machine: {}", SDL_GetError());
  if (painter) painter->waits = !window;
  cannotDraw = !renderer;
  if (!window) return;
  SDL_SetWindowMinimumSize(window, 270, 360);  // not before: a card's renderer may make the window anew
  outliveServer();
}

Vec2 Display::Window::pixels() const {
  int width = int(options.size.x), height = int(options.size.y);
  if (window) SDL_GetWindowSizeInPixels(window, &width, &height);
  return {float(width), float(height)};
}

// SDL keeps a copy of each picture.
static void giveSdlLargePages() {
  static SDL_malloc_func plainMalloc = nullptr;
  if (plainMalloc) return;
  SDL_calloc_func calloc = nullptr;
  SDL_realloc_func realloc = nullptr;
  SDL_free_func free = nullptr;
  SDL_GetMemoryFunctions(&plainMalloc, &calloc, &realloc, &free);
  auto malloc = [](size_t bytes) {
    void* memory = plainMalloc(bytes);
    useLargePages(memory, bytes);
    return memory;
  };
  SDL_SetMemoryFunctions(malloc, calloc, realloc, free);
}

// Pictures come and go with each place. Among the small things of the heap they would leave holes that are never
// filled, and the game would grow with every change of place.
static void keepPicturesOutOfHeap() { mallopt(M_MMAP_THRESHOLD, 256 << 10); }

Display::Display(Options options) : window_(std::make_unique<Window>()) {
  giveSdlLargePages();
  keepPicturesOutOfHeap();
  window_->options = std::move(options);
  if (window_->options.headless || window_->open()) return;
  log::warning("No display, playing without a window: {}", SDL_GetError());
}

Display::~Display() {
  if (window_->isLost) {
    static_cast<void>(window_.release());  // nobody is left who could close it
    return;
  }
  // Should it go now, Xlib may end the program: SDL would wait for its answer for ever.
  auto onLoss = window_->window ? ofXlib<decltype(XSetIOErrorHandler)>("XSetIOErrorHandler") : nullptr;
  if (onLoss) onLoss(nullptr);
  window_->painter.reset();
  if (window_->renderer) SDL_DestroyRenderer(window_->renderer);
  SDL_FreeSurface(window_->surface);
  if (!window_->window) return;
  SDL_DestroyWindow(window_->window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Display::isHeadless() const { return !window_->window; }
bool Display::isInFront() const {
  return window_->window && (SDL_GetWindowFlags(window_->window) & SDL_WINDOW_INPUT_FOCUS);
}
Vec2 Display::size() const { return window_->pixels(); }

Painter* Display::painter() {
  if (!window_->renderer && !window_->cannotDraw) window_->openRenderer();
  return window_->painter.get();
}

// --- events ---

using Kind = DisplayEvent::Kind;

std::vector<DisplayEvent> Display::poll() {
  std::vector<DisplayEvent> events;
  SDL_Event event;
  while (window_->window && !window_->isLost && SDL_PollEvent(&event)) window_->add(event, events);
  if (window_->isLost) events.push_back({Kind::Quit});
  return events;
}

// The mouse is told in the window's own units, which are larger than pixels on a fine screen.
Vec2 Display::Window::fromMouse(int x, int y) const {
  int width = 1, height = 1;
  SDL_GetWindowSize(window, &width, &height);
  Vec2 size = pixels();
  return {(float(x) + 0.5f) * size.x / float(width), size.y - (float(y) + 0.5f) * size.y / float(height)};
}

void Display::Window::add(const SDL_Event& event, std::vector<DisplayEvent>& events) {
  switch (event.type) {
    case SDL_QUIT:
      events.push_back({Kind::Quit});
      break;
    case SDL_WINDOWEVENT:
      addWindowEvent(event.window, events);
      break;
    case SDL_MOUSEMOTION:
      events.push_back({Kind::Move, 0, fromMouse(event.motion.x, event.motion.y)});
      break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT)
        events.push_back(
            {event.type == SDL_MOUSEBUTTONDOWN ? Kind::Down : Kind::Up, 0, fromMouse(event.button.x, event.button.y)});
      break;
    case SDL_MOUSEWHEEL:
      events.push_back({.kind = Kind::Wheel,
                        .position = fromMouse(event.wheel.mouseX, event.wheel.mouseY),
                        .steps = event.wheel.preciseY});
      break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
      addTouch(event.tfinger, events);
      break;
    case SDL_KEYUP:
      if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK) events.push_back({Kind::Back});
      break;
    case SDL_KEYDOWN:
      for (auto [key, text] :
           {std::pair(SDLK_BACKSPACE, "\b"), {SDLK_LEFT, "\2"}, {SDLK_RIGHT, "\6"}, {SDLK_RETURN, "\n"}})
        if (event.key.keysym.sym == key) events.push_back({.kind = Kind::Text, .text = text});
      break;
    case SDL_TEXTINPUT:
      events.push_back({.kind = Kind::Text, .text = event.text.text});
      break;
    default:
      break;
  }
}

void Display::Window::addWindowEvent(const SDL_WindowEvent& event, std::vector<DisplayEvent>& events) {
  if (painter) painter->showAgain();  // also a part that was covered must be drawn again
  bool gone = event.event == SDL_WINDOWEVENT_MINIMIZED || event.event == SDL_WINDOWEVENT_HIDDEN;
  bool back = event.event == SDL_WINDOWEVENT_RESTORED || event.event == SDL_WINDOWEVENT_SHOWN;
  if ((gone && !paused) || (back && paused)) {
    paused = gone;
    events.push_back({gone ? Kind::Pause : Kind::Resume});
  }
  if (event.event != SDL_WINDOWEVENT_SIZE_CHANGED) return;
  if (painter) painter->resize(pixels());
  events.push_back({Kind::Resize, 0, pixels()});
}

void Display::Window::addTouch(const SDL_TouchFingerEvent& event, std::vector<DisplayEvent>& events) {
  bool isDown = event.type == SDL_FINGERDOWN;
  auto finger = std::find(fingers.begin(), fingers.end(), isDown ? noFinger : event.fingerId);
  if (finger == fingers.end()) {
    if (!isDown) return;
    finger = fingers.insert(finger, noFinger);
  }
  *finger = event.type == SDL_FINGERUP ? noFinger : event.fingerId;
  Vec2 size = pixels();
  events.push_back({isDown                       ? Kind::Down
                    : event.type == SDL_FINGERUP ? Kind::Up
                                                 : Kind::Move,
                    int(finger - fingers.begin()),
                    {event.x * size.x, (1 - event.y) * size.y}});
}

}  // namespace engine
