#include "sidegames/yacht/YachtUpGrade.h"

#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "sidegames/yacht/YachtHelper.h"
#include "sidegames/yacht/YachtSale.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

enum Text { kCantBuildText = 616, kPartsText = 2327, kOwnedText = 2337, kTripsText = 3302, kNewYachtsText };

constexpr Color kEnough = {120, 220, 40};
constexpr Color kMissing = {255, 255, 255};

}  // namespace

YachtUpGrade::YachtUpGrade() : Dialog("YachtUpGrade.json") {
  on("Btn_Left", &YachtUpGrade::left);
  on("Btn_Right", &YachtUpGrade::right);
  on("Btn_Yacht_{}", &YachtUpGrade::choose);
  on("Btn_Compose", &YachtUpGrade::build);
  on("Btn_Sale", &YachtUpGrade::openSale);
  notice::updateYachtMain.listen({this, &YachtUpGrade::UpdateYachtUpGrade});
}

void YachtUpGrade::UpdateYachtUpGrade() {
  YachtHelper* yachts = YachtHelper::share();
  showPicture(get("Img_Show"), numbered("Yacht_{}.png", kind_));
  showPicture(get("Img_Bay"), numbered("Yacht_Bay_{}.png", kind_));
  get("Img_Select_Mark")->setPosition(get("Btn_Yacht_{}", kind_)->position());
  write(get("Label_Name"), SeaPrizeLook::nameOf(kFirstYachtPrize + kind_));
  write(get("Label_Have"),
        FileString::getStringByID(kOwnedText, {static_cast<int64_t>(yachts->GetMyYachtInfo(kind_).size())}));
  write(get("Label_Trips"), FileString::getStringByID(kTripsText, {YachtHelper::GetDurability_Max(kind_)}));
  for (int star = 0; star < YachtHelper::kKinds; ++star) get("Img_Star_{}", star)->setVisible(star <= kind_);

  YachtComposeInfo needs = YachtHelper::GetComposeInfo(kind_);
  for (int part = 0; part < YachtHelper::kKinds; ++part) {
    get("Img_Part_{}", part)->setVisible(needs.parts[part] > 0);
    if (needs.parts[part] > 0) {
      showNeed(part, SeaPrizeLook::of(kFirstYachtPartPrize + part).picture, yachts->GetYachtProp(part),
               needs.parts[part]);
    }
  }
  write(get("Label_Needs"), FileString::getStringByID(kind_ > 0 ? kNewYachtsText : kPartsText));
  if (kind_ > 0) {
    constexpr int kMiddle = 1;
    get("Img_Part_{}", kMiddle)->setVisible(true);
    showNeed(kMiddle, SeaPrizeLook::of(kFirstYachtPrize + kind_ - 1).picture,
             static_cast<int>(yachts->GetYachtNum(kind_ - 1, YachtHelper::kAsNew, 0).size()),
             needs.yachts[kind_ - 1]);
  }
  get("Btn_Compose")->setBright(yachts->IsCompose(kind_));
}

void YachtUpGrade::showNeed(int place, const std::string& picture, int held, int needed) {
  Widget* part = get("Img_Part_{}", place);
  showPicture(part->get("Btn_Prop"), picture);
  write(part->get("AtlasLabel_Prop"), std::to_string(held) + "/" + std::to_string(needed));
  part->get("AtlasLabel_Prop")->setColor(held >= needed ? kEnough : kMissing);
}

void YachtUpGrade::choose(int kind) {
  if (kind < 0 || kind >= YachtHelper::kKinds || kind == kind_) return;
  kind_ = kind;
  UpdateYachtUpGrade();
}

void YachtUpGrade::build() {
  bool isBuilt = YachtHelper::share()->compose(kind_);
  PopDialog::say(isBuilt ? text::kItIsYours : kCantBuildText);
  if (!isBuilt) return;
  Touches::endQuickTaps();  // a second tap would build another one
  get("Img_Show")->setScale(0.4f);
  get("Img_Show")->run(easeBackOut(scaleTo(0.5f, 1)));
}

void YachtUpGrade::openSale() {
  add(YachtSale::create());
}
