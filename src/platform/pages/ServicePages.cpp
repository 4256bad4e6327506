/*
 * Brings messages from the backend to the screen and opens a mail to support. Once
 * connectServicePages has run, a backend message passes through sayAnswer to showAnswer, which
 * picks the moment, and then to sayMessage, which opens the popup.
 */
#include "platform/pages/ServicePages.hpp"

#include "engine/platform/Desktop.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "platform/BackendErrors.hpp"
#include "platform/GameVersion.hpp"
#include "platform/QfPlatformLoginProp.hpp"
#include "platform/ServiceSettings.hpp"
#include "ui/popups/PopupMessage.hpp"

#include <fmt/core.h>
#include <sys/utsname.h>

void showAnswer(const engine::Callback<>& show) {
  // During a lesson the answer is handed to WaitNoPopupCallback; otherwise it shows immediately.
  GameRoot::UISystem().Lesson ? GameRoot::WaitNoPopupCallback(show, 0) : show();
}
static void sayAnswer(const std::string& title, const std::string& text) {
  showAnswer({&GameRoot::UISystem(), [title, text] { sayMessage(title, text); }});
}
void connectServicePages() { OnBackendMessage.set({&GameRoot::UISystem(), sayAnswer}); }

void sayMessage(const std::string& title, const std::string& text, engine::Callback<> onYes,
                engine::Callback<> onClose) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupMessage>({&ui, [=](PopupMessage& popup) { popup.Show(title, text, onYes); }}, std::move(onClose));
}

// For addresses: all but plain letters and digits is written as its number.
static std::string escaped(const std::string& text) {
  std::string result;
  // Unsigned, because isalnum must not get a negative value and each byte has to give two digits:
  // a blank becomes %20, a line break %0A.
  for (unsigned char letter : text) {
    bool isPlain = std::isalnum(letter) || letter == '-' || letter == '_' || letter == '.' || letter == '~';
    result += isPlain ? std::string(1, char(letter)) : fmt::format("%{:02X}", letter);
  }
  return result;
}

void writeToSupport() {
  auto& user = QfPlatformLoginProp::fUser;
  const std::string& address = serviceSetting("support_mail");
  // Without a signed-in player or a support address nothing opens and nothing is said.
  if (!user || address.empty()) return;
  // Zeroed first, so the fields read as empty text if uname fails.
  utsname machine{};
  uname(&machine);
  std::string body = fmt::format(
      "Please Insert Message\n\n\n\n________User ID : {}\n\nDevice Model : {}\n\nGame Name : Barkmoor\n\n"
      "Game Version : {}\n\nDevice OS : {} {}\n\n________",
      user->UserId, machine.machine, GameVersion::text, machine.sysname, machine.release);
  engine::openAddress(fmt::format("mailto:{}?subject={}&body={}", address, escaped("Question"), escaped(body)));
}
