#include "activities/seasons/SeasonPage.h"

#include "activities/calendar/Events.h"
#include "activities/exchange/PayAward.h"
#include "activities/gemladder/ActivityRewardHelper.h"
#include "activities/gemladder/ActivityRewardLayer.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "activities/seasons/SeasonPlay.h"
#include "core/DateHelper.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/animation/Timelines.h"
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

constexpr int kFirstToolPicture = 200;
constexpr int kTiers = ActivityNewActivityHelper::kTiers;

constexpr char kLayout[] = "ActivitySeason.json";
constexpr float kUseTime = 0.5f;  // s
constexpr float kSwing = 0.2f;    // until the tool strikes
constexpr int kFanfare = 526;     // sound

// The event's place among the seasons, 0 to 7. The number of the ball match lies between theirs.
int placeOf(int activity) {
  return activity - ActivityNewActivityHelper::kFirst - (activity > event::kBallMatch);
}

ActivityNewActivityHelper* seasons() {
  return ActivityNewActivityHelper::share();
}

}  // namespace

SeasonPage::SeasonPage(int activity) : EventPage(kLayout), activity_(activity) {
  on("Btn_UserProp", &SeasonPage::use);
  on("Image_Prop", &SeasonPage::use);
  on("Btn_Get_{}", &SeasonPage::buy);
  on("Btn_Prize", &SeasonPage::openExchange);
  on("Btn_Recharge", &SeasonPage::openRecharge);
  hear(&SeasonPage::played);
  notice::UpdateNewHolidayUI.listen({this, &SeasonPage::update});
  notice::SecondPassed.listen({this, &SeasonPage::showRecharge});
}

std::string SeasonPage::resourcePicture() const {
  return engine::format("Resource_PayAward_%d.png", activity_);
}

void SeasonPage::fill() {
  scene_.open(get("Panel_Scene"), activity_);
  place_ = get("Image_Prop")->position();
  level_ = seasons()->GetLevel(activity_);
  scene_.show(level_);
  update();
}

void SeasonPage::update() {
  seasons()->isNewDay(activity_);
  showPicture(get("Img_ResIcon"), resourcePicture());
  write(get("AtlasLabel_Res"), seasons()->GetResCount(activity_));
  showDot(get("Btn_Prize"), seasons()->IsGetActiveTaskPrize(activity_));
  showGrowth();
  showRecharge();
  showTools();
}

// Shows how far it is to the next level, and what that brings.
void SeasonPage::showGrowth() {
  const auto& begins = ActivityNewActivityHelper::m_iGrowthLevel;
  int level = seasons()->GetLevel(activity_);
  int growth = seasons()->GetGrowthValue(activity_);
  bool isLast = level + 1 == ActivityNewActivityHelper::kLevels;
  get<LoadingBar>("Bar")->setPercent(
      isLast ? 100 : (growth - begins[level]) * 100 / (begins[level + 1] - begins[level]));
  get("Img_Award")->setVisible(!isLast);
  get("Label_Award")->setVisible(!isLast);
  showPicture(get("Img_Award"), resourcePicture());
  if (!isLast)
    write(get("Label_Award"), engine::format("+%d", ActivityNewActivityHelper::m_iAwardCount[level + 1]));
}

void SeasonPage::showRecharge() {
  ActivityRewardHelper* ladder = ActivityRewardHelper::share();
  showButton(get("Btn_Recharge"), ladder->isOpen());
  showDot(get("Btn_Recharge"), ladder->IsGetActiveTaskPrize());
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
  showPicture(get("Image_Prop"), engine::format("Img_Season_%d_Tool_%d.png", activity_, next % kTiers));
  get("Image_Prop")->setVisible(tools > 0 || isBusy_);
  get("Image_Prop")->setTouchable(tools > 0 && !isBusy_);
  get("Img_Count")->setVisible(tools > 0);
  write(get("Label_PropCount"), tools);
  get("Btn_UserProp")->setTouchable(tools > 0 && !isBusy_);
  get("Btn_UserProp")->setBright(tools > 0);
  write(get("Btn_UserProp"), FileString::getStringByID(kFirstUseText + placeOf(activity_)));
  for (int tier = 0; tier < 2; ++tier) {
    int left = seasons()->GetPropTime(activity_, tier);
    Widget* button = get("Btn_Get_{}", tier);
    showPicture(button->get("Img_Tool"), engine::format("Icon_PayAward_%d.png", firstPicture + tier));
    write(button->get("Label_Left"), FileString::getStringByID(text::kLeft, {left}));
    showUsable(button, left > 0);
    showDue(button, tools == 0 && !isBusy_ && tier == 0 && left > 0);  // a player without tools starts here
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

void SeasonPage::openRecharge() {
  openOver(this, ActivityRewardLayer::create());
}

void SeasonPage::played(const SeasonAnswer& answer) {
  if (answer.status != SeasonAnswer::kDone) {
    int text = kFirstRefusalText + answer.status - SeasonAnswer::kNoTool;
    return PopDialog::say(text);
  }
  showGold();
  if (answer.action != SeasonRequest::kUse) return;
  isBusy_ = true;
  showTools();
  // The tool swings over what grows, strikes, and comes back.
  Widget* tool = get("Image_Prop");
  Vec2 target = scene_.target() + get("Panel_Scene")->position() + Vec2{90, 130};
  tool->stopAllActions();
  tool->run(sequence(
      {spawn({easeOut(moveTo(0.12f, target), 2), rotateTo(0.12f, 25)}),
       easeIn(rotateTo(kSwing - 0.12f, -40), 2), call({this, &SeasonPage::struck}), delay(0.08f),
       spawn({easeOut(moveTo(kUseTime - kSwing - 0.08f, place_), 2), rotateTo(kUseTime - kSwing - 0.08f, 0)}),
       call({this, &SeasonPage::ready})}));
  fly(resourcePicture(), answer.resource, get("Img_ResIcon")->position(), -90);
  fly(SeaPrizeLook::of(answer.won.type).picture, answer.won.count, {500, 530}, 60);
}

void SeasonPage::struck() {
  scene_.strike();
  int level = seasons()->GetLevel(activity_);
  SoundHelper::sharedEngine()->playEffect(level == level_ ? SoundHelper::kScore : kFanfare);
  if (level == level_) return;
  // A new level of the scene has an animation of its own.
  level_ = level;
  scene_.grow(level);
  Timelines::play(kLayout, "grown");
}

void SeasonPage::ready() {
  isBusy_ = false;
  showTools();
}

void SeasonPage::fly(const std::string& picture, int64_t count, Vec2 target, float aside) {
  constexpr float kRise = 0.35f;  // s
  constexpr float kFlight = 0.5f;
  ImageView* thing = ImageView::create(picture);
  thing->setPosition(scene_.target() + get("Panel_Scene")->position() + Vec2{0, 90});
  thing->setScale(0);
  TextLabel* label = TextLabel::create("+" + grouped(count), 30);
  label->setOutline({10, 33, 69});
  label->setPosition({0, -48});
  thing->add(label);
  root()->add(thing, 5);
  thing->run(sequence({delay(kSwing), spawn({easeOut(moveBy(kRise, {aside, 90}), 2), scaleTo(kRise, 0.9f)}),
                       delay(0.25f), spawn({easeIn(moveTo(kFlight, target), 2), scaleTo(kFlight, 0.4f)}),
                       removeSelf()}));
}
