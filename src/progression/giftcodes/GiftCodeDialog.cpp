#include "progression/giftcodes/GiftCodeDialog.h"

#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/ui/TextField.h"
#include "progression/giftcodes/GiftCodeService.h"
#include "progression/giftcodes/GiftPrizeInfo.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {
constexpr int kGoldText = 90;
constexpr int kGoldAndGemsText = 2009;
constexpr int kMostWait = 10;  // s
}  // namespace

GiftCodeDialog::GiftCodeDialog(const std::string& layout) : Dialog(layout) {
  notice::GiftCodeRefused.listen({this, &GiftCodeDialog::refused});
}

void GiftCodeDialog::ask(TextField* field) {
  field->closeKeyboard();
  LoadDialog::create(FileString::getStringByID(text::kWait), kMostWait);
  GiftCodeService::share()->ask(field->text());
}

void GiftCodeDialog::refused(const std::string& why) {
  LoadDialog::removeLoadLayer();
  PopDialog::createOk(why.empty() ? FileString::getStringByID(text::kNoConnection) : why);
}

int GiftCodeDialog::onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) {
  if (id != kGiftAnswer || size != sizeof(GiftPrizeInfo)) return 1;
  LoadDialog::removeLoadLayer();
  const auto& gift = *static_cast<const GiftPrizeInfo*>(data);
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gift.iScore, true);
  int text = gift.iDiamond > 0 ? kGoldAndGemsText : kGoldText;
  PopDialog::createOk(FileString::getStringByID(text, {gift.iScore, gift.iDiamond}));
  return 1;
}

void GiftCodeDialog::touchTextFieldEvent(TextField*, TextFieldEvent event) {
  liftForKeyboard(group(), event);
}
