#include "room/display/news/FeatNotices.h"

#include "core/CGlobalUnits.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "room/display/PanelParts.h"
#include "room/display/UIGameLayer.h"
#include "server/payout/DropPrize.h"

using namespace engine;

namespace {

constexpr int kExchangeDoneText = 689;
constexpr float kFirst = 0.1f;  // s, so that the catch itself is seen
constexpr float kStays = 2.2f;
constexpr float kHurries = 1.8f;  // when more are waiting, so that the sea isn't hidden for long
constexpr float kComes = 0.3f;
constexpr float kGoes = 0.3f;

// Above the skills: nothing swims there for long, and no cannon stands there.
constexpr float kHeight = 186;
constexpr float kAside = 70;      // from the middle, away from the player's cannon and the buttons around it
constexpr int kBehindRows = -1;   // behind the rows that slide out of the buttons
constexpr Vec2 kSign = {150, 0};  // on the panel, where the medal shines

// Texts of the medals, by kind. The later ones only name the task.
struct MedalText {
  int firstKind;
  int lastKind;
  int firstText;
};
constexpr MedalText kMedalTexts[] = {{1, 9, 503},   {11, 15, 512}, {19, 21, 517},
                                     {10, 10, 434}, {16, 18, 429}, {23, 23, 1688}};

float panelX(const UIGameLayer& display) {
  return display.offCenterX(g_GlobalUnits.chair == 0 ? kAside : -kAside);
}

std::string textOf(const MedalInfo& medal) {
  for (const MedalText& text : kMedalTexts) {
    if (medal.cbTaskType >= text.firstKind && medal.cbTaskType <= text.lastKind)
      return FileString::getStringByID(text.firstText + medal.cbTaskType - text.firstKind,
                                       {medal.lNeedCount});
  }
  return {};
}

}  // namespace

FeatNotices::FeatNotices(UIGameLayer* display) : display_(display) {
  notice::MedalFinish.listen({this, &FeatNotices::onMedalFinish});
  notice::RTaskFinish.listen({this, &FeatNotices::onRTaskFinish});
}

void FeatNotices::onMedalFinish(MedalInfo finished) {
  add({textOf(finished), true, 0});
}

void FeatNotices::onRTaskFinish() {
  add({FileString::getStringByID(kExchangeDoneText), false,
       ExchangeHelper::share()->getDoneTaskPrizeCount()});
}

void FeatNotices::add(const Feat& feat) {
  feats_.push_back(feat);
  if (feats_.size() == 1) Scheduler::once({this, &FeatNotices::showNext}, kFirst);
}

void FeatNotices::showNext(float) {
  const Feat& feat = feats_.front();
  Sprite* panel = Sprite::create("Img_GameView_FrutionTask_Bg1.png");
  TextLabel* label =
      PanelParts::addText(panel, feat.text, 19, {panel->size().width / 2 - 36, panel->size().height / 2});
  label->setSize({290, 56});
  label->setAlign(AlignX::Center);
  label->setAlignY(AlignY::Center);
  panel->setPosition({panelX(*display_), display_->offBottom(kHeight)});
  panel->setScale(0.3f);
  float stays = feats_.size() > 1 ? kHurries : kStays;
  panel->run(sequence({easeBackOut(scaleTo(kComes, 0.75f)), delay(stays), fadeOut(kGoes), removeSelf()}));
  label->run(sequence({delay(kComes + stays), fadeOut(kGoes)}));
  display_->add(panel, kBehindRows);
  if (feat.isMedal) flyMedal();
  if (feat.prizes > 0) {
    display_->flyPrize(DropPrize::RScore, g_GlobalUnits.chair, {kDesignWidth / 2, kDesignHeight / 2},
                       feat.prizes);
  }
  Scheduler::once({this, &FeatNotices::shown}, kComes + stays + kGoes);
}

void FeatNotices::shown(float) {
  feats_.pop_front();
  if (!feats_.empty()) showNext(0);
}

// The medal shines, then flies to the player's plate and updates the one shown there.
void FeatNotices::flyMedal() {
  Armature* medal = Armature::create("chengjiudachengtishi");
  medal->setScale(0.5f);
  medal->setPosition(Vec2{panelX(*display_), display_->offBottom(kHeight)} + kSign);
  medal->play("Animation1");
  Vec2 plate = display_->platePoint(g_GlobalUnits.chair);
  medal->run(sequence({delay(1.4f), spawn({easeBackIn(moveTo(0.8f, plate)), scaleTo(0.8f, 0.25f)}),
                       call({display_, &UIGameLayer::updateOwnMedal}), removeSelf()}));
  display_->add(medal, 31);
}
