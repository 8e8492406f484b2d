#include "progression/giftcodes/GiftDialog.h"

#include <algorithm>
#include <cctype>

#include "app/bridge/JniSink.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "core/texts/Texts.h"
#include "engine/animation/Armature.h"
#include "engine/ui/TextField.h"
#include "progression/giftcodes/GiftCodeService.h"
#include "progression/giftcodes/GiftHelper.h"
#include "progression/giftcodes/GiftPrizeInfo.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr size_t kOfflineLength = 6;  // bytes
constexpr int kOfflineGold = 10000;
constexpr int kGiftUse = 1104;  // in the usage counters
constexpr int kMostWait = 10;   // s

void say(int text) {
  PopDialog::createOk(FileString::getStringByID(text));
}

}  // namespace

GiftDialog::GiftDialog() : StudioLayer("GifiDialog.json") {
  on("Btn_Paste", &GiftDialog::paste);
  on("Btn_Receive", &GiftDialog::receive);
  on("TextField", &GiftDialog::touchTextFieldEvent);
  notice::GiftCodeRefused.listen({this, &GiftDialog::refused});
  hear(&GiftDialog::given);
}

void GiftDialog::touchTextFieldEvent(TextField*, TextFieldEvent event) {
  // The keyboard lifts the page, and the bag would cover the window's title.
  if (event != TextFieldEvent::Attached && event != TextFieldEvent::Detached) return;
  root()->find<Armature>()->setVisible(event == TextFieldEvent::Detached);
  get("Img_Gift")->setVisible(event == TextFieldEvent::Detached);
}

void GiftDialog::paste() {
  std::string text = JniSink::share()->paste();
  if (!text.empty()) get<TextField>("TextField")->setText(text);
}

void GiftDialog::receive() {
  auto* field = get<TextField>("TextField");
  field->closeKeyboard();
  std::string code(trimmed(field->text()));  // keyboards add a space after a word
  if (code.size() == kOfflineLength) {
    std::string capitals = code;
    std::transform(code.begin(), code.end(), capitals.begin(),
                   [](unsigned char letter) { return std::toupper(letter); });
    GiftHelper* codes = GiftHelper::share();
    if (codes->isUsed(capitals)) return say(text::kCodeUsed);
    if (codes->Receive(capitals)) return void(ask(GiftPrizeInfo{.iScore = kOfflineGold}));
  }
  LoadDialog::create(FileString::getStringByID(text::kWait), kMostWait);
  GiftCodeService* service = GiftCodeService::share();
  if (!service->askWeb(code)) service->ask(code);
}

void GiftDialog::refused(const std::string& why) {
  LoadDialog::removeLoadLayer();
  PopDialog::createOk(why.empty() ? FileString::getStringByID(text::kNoConnection) : why);
}

void GiftDialog::given(const GiftPrizeInfo& gift) {
  LoadDialog::removeLoadLayer();
  get<TextField>("TextField")->setText("");  // for the next code
  if (gift.iScore > 0) {
    GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gift.iScore, true);
    PanStatisticsHelper::share()->useFunction(kGiftUse, gift.iScore);
  }
  say(text::kItIsYours);
}
