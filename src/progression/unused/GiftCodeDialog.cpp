#include "progression/unused/GiftCodeDialog.h"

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
  hear(&GiftCodeDialog::given);
}

void GiftCodeDialog::askFor(TextField* field) {
  field->closeKeyboard();
  LoadDialog::create(FileString::getStringByID(text::kWait), kMostWait);
  GiftCodeService::share()->ask(field->text());
}

void GiftCodeDialog::refused(const std::string& why) {
  LoadDialog::removeLoadLayer();
  PopDialog::createOk(why.empty() ? FileString::getStringByID(text::kNoConnection) : why);
}

void GiftCodeDialog::given(const GiftPrizeInfo& gift) {
  LoadDialog::removeLoadLayer();
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gift.iScore, true);
  int text = gift.iDiamond > 0 ? kGoldAndGemsText : kGoldText;
  PopDialog::createOk(FileString::getStringByID(text, {gift.iScore, gift.iDiamond}));
}
