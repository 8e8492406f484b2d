#include "shell/DesktopShell.h"

#include <SDL_clipboard.h>

#include <algorithm>
#include <string>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/Director.h"
#include "engine/shell/Shell.h"

namespace {

using engine::Shell;

// The numbers that game and shell have agreed on.
enum Command {
  kCopyText = 120,
  kNetworkState = 5240,
  kPasteText = 5241,
  kVersion = 5242,
  kPackageId = 5243,
  kDeviceId = 5244,
  kOrderNumber = 5247,
  kRatio = 5248,
  kSharesFirst = 10280,
  kSharesLast = 10283,
  kLeaveGame = 20102,
  kReview = 20104,
  kAdvert = 20105,
  kActiveUser = 20107,
  kCustomerService = 20109,
  kOpenPage = 20111,
  kGameStarted = 20112,
  kPay = 20113,
  kPaid = 20113,
  kWebView = 20114,
  kOpenedFrom = 20117,
  kCountry = 20200,
  kSocialLogin = 20201,
};

constexpr const char* kDone = "1";

// "door,order,gems,type": the answer repeats the first three.
void pay(const std::string& request) {
  if (request.empty()) return;
  size_t end = 0;
  for (int field = 0; field < 3 && end != std::string::npos; ++field)
    end = request.find(',', end + (field > 0));
  Shell::callBack(kPaid, request.substr(0, end));
}

void obey(int number, const std::string& text) {
  switch (number) {
    case kCopyText:
      SDL_SetClipboardText(text.c_str());
      break;
    case kLeaveGame:
      engine::Director::end();
      break;
    case kReview:
    case kActiveUser:
    case kCustomerService:
    case kGameStarted:
      Shell::callBack(number, "");
      break;
    case kAdvert:
    case kSocialLogin:
    case kWebView:
      Shell::callBack(number, kDone);
      break;
    case kPay:
      pay(text);
      break;
    case kOpenPage:
      engine::Log::info("the game would open %s", text.c_str());
      break;
    default:
      if (number >= kSharesFirst && number <= kSharesLast) Shell::callBack(number, kDone);
  }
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
    case kNetworkState:
      return "NONE";
    case kPasteText:
      return clipboard();
    case kVersion:
      return "1.0.0.0";
    case kDeviceId:
      return "desktop";
    case kCountry:
      return "US";
    case kOrderNumber:
      return engine::format("%lld%04d", static_cast<long long>(engine::Clock::now().seconds),
                            ++orders % 10000);
    case kPackageId:
    case kRatio:
    case kOpenedFrom:
      return "";
    default:
      return std::nullopt;
  }
}

}  // namespace

void DesktopShell::connect() {
  Shell::connect(obey, answer);
}
