#include "activities/seasons/SeasonPage.h"

#include "activities/exchange/PayAward.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "activities/seasons/SeasonPlay.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Text.h"
#include "engine/ui/ImageView.h"
#include "engine/ui/LoadingBar.h"
#include "engine/ui/TextLabel.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kFirstUseText = 2630;  // what the button says, in the order of the events
constexpr int kFirstRefusalText = 2625;
constexpr int kGrownText = 2628;

constexpr int kFirstToolPicture = 200;
constexpr int kTiers = ActivityNewActivityHelper::kTiers;
constexpr int kLevels[] = {0, 200, 700, 1500, 3000};  // where each begins

constexpr float kUseTime = 0.5f;  // s

// 0 to 7: the ball match lies between the seasons.
int placeOf(int activity) {
  constexpr int kBallMatch = 22;
  return activity - ActivityNewActivityHelper::kFirst - (activity > kBallMatch);
}

ActivityNewActivityHelper* seasons() {
  return ActivityNewActivityHelper::share();
}

}  // namespace

SeasonPage::SeasonPage(int activity) : EventPage("ActivitySeason.json"), activity_(activity) {
  on("Btn_UserProp", &SeasonPage::use);
  on("Btn_Get_{}", &SeasonPage::buy);
  on("Btn_Prize", &SeasonPage::openExchange);
  hear(&SeasonPage::played);
  notice::UpdateNewHolidayUI.listen({this, &SeasonPage::update});
}

std::string SeasonPage::resourcePicture() const {
  return engine::format("Resource_PayAward_%d.png", activity_);
}

void SeasonPage::update() {
  seasons()->isNewDay(activity_);
  int level = seasons()->GetLevel(activity_);
  int growth = seasons()->GetGrowthValue(activity_);
  showPicture(get("Img_Level"), engine::format("Img_Season_%d_%d.png", activity_, level));
  bool isLast = level + 1 == std::ssize(kLevels);
  get<LoadingBar>("Bar")->setPercent(
      isLast ? 100 : (growth - kLevels[level]) * 100 / (kLevels[level + 1] - kLevels[level]));
  showPicture(get("Img_ResIcon"), resourcePicture());
  write(get("AtlasLabel_Res"), seasons()->GetResCount(activity_));
  showDot(get("Btn_Prize"), seasons()->IsGetActiveTaskPrize(activity_));
  showTools();
}

void SeasonPage::showTools() {
  int tools = 0;
  int next = kTiers;  // the cheapest is used first
  for (int tier = kTiers - 1; tier >= 0; --tier) {
    int count = seasons()->GetPropCount(activity_, tier);
    tools += count;
    if (count > 0) next = tier;
  }
  int firstPicture = kFirstToolPicture + placeOf(activity_) * kTiers;
  showPicture(get("Image_Prop"), engine::format("Icon_PayAward_%d.png", firstPicture + next % kTiers));
  write(get("Label_PropCount"), tools);
  get("Btn_UserProp")->setTouchable(tools > 0 && !isBusy_);
  get("Btn_UserProp")->setBright(tools > 0);
  write(get("Btn_UserProp"), FileString::getStringByID(kFirstUseText + placeOf(activity_)));
  for (int tier = 0; tier < 2; ++tier) {
    int left = seasons()->GetPropTime(activity_, tier);
    Widget* button = get("Btn_Get_{}", tier);
    showPicture(button->get("Img_Tool"), engine::format("Icon_PayAward_%d.png", firstPicture + tier));
    write(button->get("Label_Left"), left);
    button->setTouchable(left > 0);
    button->setBright(left > 0);
  }
}

void SeasonPage::use() {
  ask(SeasonRequest{activity_, SeasonRequest::kUse});
}

void SeasonPage::buy(int tier) {
  ask(SeasonRequest{activity_, tier == 0 ? SeasonRequest::kBuyForGold : SeasonRequest::kBuyForTickets});
}

void SeasonPage::openExchange() {
  PayAward* exchange = PayAward::create();
  exchange->SetActiveId(activity_);
  openOver(this, exchange);
}

void SeasonPage::played(const SeasonAnswer& answer) {
  if (answer.status != SeasonAnswer::kDone) {
    int text = kFirstRefusalText + answer.status - SeasonAnswer::kNoTool;
    return void(PopDialog::createSimpleMsg(FileString::getStringByID(text)));
  }
  if (answer.action != SeasonRequest::kUse) return;
  // The tool strikes, and what it brings flies up.
  Widget* tool = get("Image_Prop");
  tool->setRotation(0);
  tool->run(sequence({easeOut(rotateBy(0.15f, -40), 2), easeIn(rotateBy(0.12f, 70), 2),
                      easeBackOut(rotateBy(kUseTime - 0.27f, -30)), call({this, &SeasonPage::ready})}));
  isBusy_ = true;
  showTools();
  fly(resourcePicture(), answer.resource, get("Img_ResIcon")->position(), -130);
  fly(SeaPrizeLook::of(answer.won.type).picture, answer.won.count, {500, 530}, -20);
  if (answer.hasGrown) grow();
}

void SeasonPage::ready() {
  isBusy_ = false;
  showTools();
}

// A new level of the scene is a moment of its own.
void SeasonPage::grow() {
  PopDialog::createSimpleMsg(FileString::getStringByID(kGrownText));
  get("Img_Level")->run(sequence({scaleTo(0.12f, 1.05f), easeBackOut(scaleTo(0.4f, 1))}));
}

void SeasonPage::fly(const std::string& picture, int64_t count, Vec2 target, float aside) {
  constexpr float kRise = 0.35f;  // s
  constexpr float kFlight = 0.5f;
  ImageView* thing = ImageView::create(picture);
  thing->setPosition(get("Image_Prop")->position());
  thing->setScale(0.4f);
  TextLabel* label = TextLabel::create("+" + grouped(count), 30);
  label->setOutline({10, 33, 69});
  label->setPosition({0, -48});
  thing->add(label);
  root()->add(thing, 5);
  thing->run(sequence({spawn({easeOut(moveBy(kRise, {aside, 90}), 2), scaleTo(kRise, 0.9f)}), delay(0.25f),
                       spawn({easeIn(moveTo(kFlight, target), 2), scaleTo(kFlight, 0.4f)}), removeSelf()}));
}
