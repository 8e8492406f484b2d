#include "shell/DesktopShell.h"

#include <SDL_clipboard.h>
#include <SDL_locale.h>

#include <string>

#include "app/bridge/ShellCommands.h"
#include "core/texts/FileString.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/files/KeyValueStore.h"
#include "engine/scene/Director.h"
#include "engine/shell/Shell.h"
#include "shell/ShellAdvert.h"
#include "shell/ShellPay.h"
#include "shell/ShellShare.h"

namespace {

using engine::Shell;

constexpr const char* kDone = "1";
constexpr int kOnlyGameText = 2731;
constexpr int kServiceText = 2097;

void obey(int number, const std::string& text) {
  switch (number) {
    case ShellCommand::CopyText:
      SDL_SetClipboardText(text.c_str());
      break;
    case ShellCommand::LeaveGame:
      engine::Director::end();
      break;
    case ShellCommand::Review:
    case ShellCommand::ActiveUser:
    case ShellCommand::GameStarted:
      Shell::callBack(number, "");
      break;
    case ShellCommand::Advert:
      engine::Director::runningScene()->add(ShellAdvert::create());
      break;
    case ShellCommand::SocialLogin:
    case ShellCommand::OpenWebView:
      Shell::callBack(number, kDone);
      break;
    case ShellCommand::Pay:
      ShellPay::ask(text);
      break;
    case ShellCommand::CustomerService:
      Shell::callBack(ShellAnswer::Toast, FileString::getStringByID(kServiceText));
      Shell::callBack(number, "");
      break;
    case ShellCommand::MoreGames:
      Shell::callBack(ShellAnswer::Toast, FileString::getStringByID(kOnlyGameText));
      break;
    case ShellCommand::OpenPage:
      engine::Log::info("the game would open %s", text.c_str());
      break;
    default:
      if (number >= ShellCommand::ShareWithFriend && number <= ShellCommand::SharePictureWithFriend)
        ShellShare::ask(number, text);
  }
}

std::string playersCountry;

std::string systemCountry() {
  SDL_Locale* preferred = SDL_GetPreferredLocales();
  std::string country = preferred && preferred->country ? preferred->country : "US";
  SDL_free(preferred);
  return country;
}

// Ten digits that stay the same from the first start on.
std::string deviceId() {
  constexpr const char* kKey = "desktop_device";
  std::string id = engine::KeyValueStore::text(kKey);
  if (id.empty()) {
    engine::Moment now = engine::Clock::now();
    id = engine::format("%05d%05d", static_cast<int>(now.seconds % 100000), now.microseconds % 100000);
    engine::KeyValueStore::setText(kKey, id);
  }
  return id;
}

std::string clipboard() {
  char* text = SDL_GetClipboardText();
  std::string copy = text ? text : "";
  SDL_free(text);
  return copy;
}

std::optional<std::string> answer(int number, const std::string&) {
  static int orders = 0;
  switch (number) {
    case ShellCommand::NetworkState:
      return "NONE";
    case ShellCommand::PasteText:
      return clipboard();
    case ShellCommand::Version:
      return "1.0.0.0";
    case ShellCommand::DeviceId:
      return deviceId();
    case ShellCommand::Country:
      return playersCountry;
    case ShellCommand::OrderNumber:
      return engine::format("%lld%04d", static_cast<long long>(engine::Clock::now().seconds),
                            ++orders % 10000);
    case ShellCommand::PackageId:
    case ShellCommand::Ratio:
    case ShellCommand::OpenedFrom:
      return "";
    default:
      return std::nullopt;
  }
}

}  // namespace

void DesktopShell::connect(const std::string& country) {
  playersCountry = country.empty() ? systemCountry() : country;
  Shell::connect(obey, answer);
}
