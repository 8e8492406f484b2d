#include "sidegames/dice/GoldenFisheryDialog.h"

#include "app/bridge/PayPoints.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/DigitText.h"
#include "engine/ui/LoadingBar.h"
#include "progression/freegold/FreeGoldDialog.h"
#include "progression/profile/UserHeadLayer.h"
#include "progression/profile/UserInfoHelper.h"
#include "progression/profile/UserInfoLayer.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/player/UserScoreHelper.h"
#include "sidegames/dice/BoardSea.h"
#include "sidegames/dice/GoldenFisheryFishFarmDialog.h"
#include "sidegames/stages/TollLayer.h"
#include "store/purchase/Purchases.h"
#include "store/shop/StoreDialog.h"
#include "ui/PopDialog.h"
#include "ui/Ways.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kMusic = 2104;
enum Sound { kFanfare = 526, kHop = 2105, kPrize = 2106, kDice = 2107 };
enum Text {
  kFarmEmptyText = 597,
  kFarmFullText = 664,
  kEnergyText = 2361,
  kGemsText = 2362,
  kHeldText = 2363,
  kFarmText = 2364,
  kLevelUpText = 2367,
  kFarmGrowsText = 2369,
  kTopLevelText = 3300,
};

// The purchase for each die, in the order of the game's dice. The first die costs energy instead.
constexpr int kSold[] = {0, PayId::DoubleDice, PayId::PreciseDice};

constexpr float kFishBox = 80;  // the longest side of a fish on an island
constexpr float kHopTime = 0.45f;

GoldenFisheryHelper* board() {
  return GoldenFisheryHelper::share();
}

constexpr auto isFish = GoldenFisheryHelper::isFish;

}  // namespace

void GoldenFisheryDialog::open() {
  Ways::toPage(create(), Ways::Turn::Flip);
}

GoldenFisheryDialog::GoldenFisheryDialog()
    : StudioLayer("GoldenFisheryDialog.json"), sea_(BoardSea::create()) {
  add(sea_);
  add(TollLayer::create());
  on("Btn_Head", &GoldenFisheryDialog::openProfile);
  on("Btn_Share", &GoldenFisheryDialog::openFreeGold);
  on("Btn_Dice_OK", &GoldenFisheryDialog::throwChosen);
  on("Btn_LevelUpOver", &GoldenFisheryDialog::onLevelUpOver);
  on("Btn_Back", &GoldenFisheryDialog::goBack);
  on("Btn_FishFarm", &GoldenFisheryDialog::openFarm);
  on("Btn_Explain", &GoldenFisheryDialog::openHelp);
  on("Btn_Store", &GoldenFisheryDialog::openStore);
  on("Btn_Start", &GoldenFisheryDialog::onShowStartDialog);
  on("Img_Arrows", &GoldenFisheryDialog::onShowStartDialog);
  on("Btn_Exit_DiceUse", &GoldenFisheryDialog::hidePanels);
  on("Btn_Die_{}", &GoldenFisheryDialog::chooseDie);
  on("Btn_Dice_{}", &GoldenFisheryDialog::chooseFace);
  notice::GoldenFisheryAddVIT.listen({this, &GoldenFisheryDialog::updateTopUIInfo});
  notice::GoldenFisheryRemoveFish.listen({sea_, &BoardSea::removeFishAniByTag});
  notice::ChangeUserInfo.listen({this, &GoldenFisheryDialog::updateUserInfo});
  notice::PayAddScore.listen({this, &GoldenFisheryDialog::onPaid});
}

void GoldenFisheryDialog::fill() {
  SoundHelper::sharedEngine()->stopAllEffects();
  SoundHelper::sharedEngine()->playBackMusic(kMusic, true);
  setKeysEnabled(true);

  write(get("AtlasLabel_Score"), ownGold());
  GameScoreProxy::share()->addLabelAtlas(GameScoreProxy::ownScore(), get<DigitText>("AtlasLabel_Score"));
  for (const GoldenFisheryFishInfo& fish : board()->getGoldenFisheryFishInfo())
    sea_->addFishAni(fish.iFishID, fish.iFishTag);
  Widget* arrow = get("Img_Arrows");
  arrow->run(
      forever(sequence({easeSineInOut(moveBy(0.5f, {0, 10})), easeSineInOut(moveBy(0.5f, {0, -10}))})));
  get("Btn_Start")->setPosition(placeOf(windowOf(board()->getNowPos())));
  updateIslands();
  updateTopUIInfo();
  updateUserInfo();
  Scheduler::every({this, &GoldenFisheryDialog::updateVITCount}, 1);
  if (board()->getIsMoving()) {
    // The page was closed during a throw, which now goes on.
    isBusy_ = true;
    get("Img_Arrows")->setVisible(false);
    autoMove();
  } else if (board()->getCanUseDouble() || board()->getCanUsePrecise()) {
    // A bought die is waiting to be thrown.
    onShowStartDialog();
  }
}

void GoldenFisheryDialog::updateVITCount(float) {
  updateTopUIInfo();
}

void GoldenFisheryDialog::updateTopUIInfo() {
  int level = board()->getGoldenFisheryLevel();
  int needed = board()->getGoldenFisheryMaxExpByLevel(level);
  int experience = board()->getGoldenFisheryExp();
  write(get("Img_UserInfo_Bg")->get("AtlasLabel_Level"), level);
  write(get("Label_Exp"),
        needed > 0 ? format("%d/%d", experience, needed) : FileString::getStringByID(kTopLevelText));
  get<LoadingBar>("ProgressBar_Exp")
      ->setPercent(needed > 0 ? 100.0f * static_cast<float>(experience) / static_cast<float>(needed) : 100);
  write(get("Label_VIT"), std::to_string(board()->getNowVIT()) + "/" + std::to_string(board()->getMaxVIT()));
  bool isFull = board()->getNowVIT() >= board()->getMaxVIT();
  int seconds = board()->getVITCountDown();
  write(get("Label_CountDown"), isFull ? "" : format("%02d:%02d", seconds / 60, seconds % 60));
  write(get("Btn_FishFarm"),
        FileString::getStringByID(kFarmText, {board()->getFishCount(), board()->getMaxFishCount()}));
}

void GoldenFisheryDialog::updateUserInfo() {
  UserInfoHelper* user = UserInfoHelper::share();
  showPicture(get("Btn_Head"), UserHeadLayer::pictureOf(user->look()));
  write(get("Label_NickName"), user->GetNickName());
  showPicture(get("Img_VIP"), numbered("Img_Public_Vip{}.png", VipLevelHelper::share()->getVipLevel()));
}

void GoldenFisheryDialog::onPaid(int) {
  updateTopUIInfo();
  updateUserInfo();  // the purchase may have raised the VIP level
}

void GoldenFisheryDialog::keyPressed(Key key) {
  if (key == Key::Back) goBack();
}

void GoldenFisheryDialog::goBack() {
  if (get("Panel_DiceAniPlan")->isVisible()) return onLevelUpOver();
  if (isBusy_) return;
  if (get("Panel_Start")->isVisible() || get("Panel_Dice")->isVisible()) return hidePanels();
  Ways::toLobby(Ways::Turn::Flip);
}

void GoldenFisheryDialog::openProfile() {
  if (isBusy_) return;
  UserInfoLayer* profile = UserInfoLayer::create();
  profile->SetUserScore(ownGold());
  add(profile);
}

void GoldenFisheryDialog::openFreeGold() {
  if (!isBusy_ && !find<FreeGoldDialog>()) add(FreeGoldDialog::create());
}

void GoldenFisheryDialog::openFarm() {
  if (isBusy_) return;
  if (board()->getFishCount() == 0) return PopDialog::say(kFarmEmptyText);
  add(GoldenFisheryFishFarmDialog::create());
}

void GoldenFisheryDialog::openHelp() {
  if (!isBusy_) add(GoldenFisheryExplain::create());
}

void GoldenFisheryDialog::openStore() {
  if (!isBusy_) StoreDialog::open();
}

// --- The islands ---

Vec2 GoldenFisheryDialog::placeOf(int island) const {
  return get("Img_Base_{}", island)->position() + Vec2{0, 62};
}

void GoldenFisheryDialog::updateIslands() {
  for (int island = 0; island < kIslands; ++island) updateLevelInfo(island);
}

void GoldenFisheryDialog::updateLevelInfo(int island) {
  int now = board()->getNowPos();
  int cell = now / kIslands * kIslands + island;
  if (island < windowOf(now)) cell = now + kIslands <= board()->getMaxPos() ? cell + kIslands : island;
  GoldenFisheryPrizeInfo prize = board()->getGoldenFisheryPrizeInfoById(cell);
  bool isHere = cell == now;
  bool opensStage = prize.iPrizeStage != 0;
  bool isShown = !isHere && (prize.iPrizeKind != 0 || opensStage);

  Widget* base = get("Img_Base_{}", island);
  showPicture(base, isHere       ? "Img_GoldenFishery_Base_2.png"
                    : opensStage ? "Img_GoldenFishery_Base_1.png"
                                 : "Img_GoldenFishery_Base_0.png");
  write(base->get("AtlasLabel_Level"), cell + 1);
  base->get("Img_Light")->setVisible(isShown);
  Widget* icon = base->get("Img_Prize_Icon");
  icon->setVisible(isShown);
  bool isCounted = isShown && !opensStage && !isFish(prize.iPrizeKind) && prize.iPrizeCount > 1;
  write(base->get("Label_Count"), isCounted ? std::to_string(prize.iPrizeCount) : "");
  if (!isShown) return;
  bool fish = isFish(prize.iPrizeKind) && !opensStage;
  showPicture(icon, board()->getIconNameById(prize.iPrizeKind, opensStage), kFishBox);
  icon->setRotation(fish ? -90 : 0);
  if (!fish) icon->setScale(0.64f);
}

// --- A throw ---

void GoldenFisheryDialog::onShowStartDialog() {
  if (isBusy_) return;
  bool held[] = {false, board()->getCanUseDouble(), board()->getCanUsePrecise()};
  for (int die = 0; die < 3; ++die) {
    write(get("Btn_Die_{}", die),
          held[die]  ? FileString::getStringByID(kHeldText)
          : die == 0 ? FileString::getStringByID(kEnergyText, {GoldenFisheryHelper::kThrowEnergy})
                     : FileString::getStringByID(kGemsText, {payPoint(kSold[die]).iPrice}));
  }
  showPanel("Panel_Start");
}

void GoldenFisheryDialog::showPanel(const std::string& name) {
  for (const char* panel : {"Panel_Start", "Panel_Dice", "Panel_DiceAniPlan"}) {
    get(panel)->setVisible(panel == name);
    get(panel)->setEnabled(panel == name);
  }
}

// A player without the chosen die buys one first.
void GoldenFisheryDialog::chooseDie(int die) {
  if (die == GoldenFisheryHelper::kNormalDie) {
    if (board()->getNowVIT() < GoldenFisheryHelper::kThrowEnergy) return PopDialog::say(text::kNoneLeft);
    return playDice(die, 0);
  }
  bool isDouble = die == GoldenFisheryHelper::kDoubleDie;
  if (!(isDouble ? board()->getCanUseDouble() : board()->getCanUsePrecise()))
    return sell(kSold[die], SellerId::DiceBoard);
  if (isDouble) return playDice(die, 0);
  showPanel("Panel_Dice");
  chooseFace(0);
}

void GoldenFisheryDialog::paySuccess(const std::string&) {
  onShowStartDialog();
}

// The pointer hovers over the island to which the chosen face leads.
void GoldenFisheryDialog::chooseFace(int face) {
  m_iDiceDex = face;
  get("Img_Chosen")->setPosition(get("Btn_Dice_{}", m_iDiceDex)->position());
  int cell = board()->getNowPos() + m_iDiceDex + 1;
  if (cell > board()->getMaxPos()) cell -= board()->getMaxPos() + 1;
  get("Img_Ptr")->setPosition(get("Img_UI_Bg")->position() + placeOf(windowOf(cell)) + Vec2{0, 60});
}

void GoldenFisheryDialog::throwChosen() {
  playDice(GoldenFisheryHelper::kPreciseDie, m_iDiceDex);
}

void GoldenFisheryDialog::playDice(int die, int face) {
  constexpr float kTumbles = 1.2f;  // s
  hidePanels();
  isBusy_ = true;
  get("Img_Arrows")->setVisible(false);
  board()->playDice(die, face);
  updateTopUIInfo();
  SoundHelper::sharedEngine()->playEffect(kDice);
  int count = die == GoldenFisheryHelper::kDoubleDie ? 2 : 1;
  for (int i = 0; i < count; ++i) {
    Armature* tumbling = Armature::create("shaizixulie");
    tumbling->setPosition({kDesignWidth / 2 + (count == 1 ? 0 : i == 0 ? -80.0f : 80.0f), 360});
    tumbling->play("zhuanshaizi");
    add(tumbling, 10);
    dice_[i] = tumbling;
  }
  run(sequence({delay(kTumbles), call({this, &GoldenFisheryDialog::stopDiceAni}), delay(0.9f),
                call({this, &GoldenFisheryDialog::startMove})}));
}

void GoldenFisheryDialog::stopDiceAni() {
  int points[2] = {board()->getMoveCount(), 0};
  if (dice_[1]) board()->getDoublePoint(points[0], points[1]);
  for (int i = 0; i < 2; ++i) {
    if (dice_[i]) static_cast<Armature*>(dice_[i].get())->play(format("jieguo%d", points[i]));
  }
}

void GoldenFisheryDialog::startMove() {
  for (auto& die : dice_) {
    if (die) die->removeFromParent();
    die = {};
  }
  autoMove();
}

void GoldenFisheryDialog::autoMove() {
  if (!board()->getCanAutoMove()) return onMoveOver();
  constexpr float kHigh = 46;
  board()->addMoveCount();
  int island = windowOf(board()->getNowPos());
  Vec2 place = placeOf(island);
  Widget* submarine = get("Btn_Start");
  SoundHelper::sharedEngine()->playEffect(kHop);
  // From the last island the submarine dives out of the picture, and comes up again at the other side.
  Action* hop = island != 0 ? jumpTo(kHopTime, place, kHigh, 1)
                            : sequence({moveTo(kHopTime / 2, {kDesignWidth + 70, place.y}),
                                        engine::place({-70, place.y}), moveTo(kHopTime / 2, place)});
  submarine->run(sequence({hop, delay(0.05f), call({this, &GoldenFisheryDialog::autoMove})}));
  updateIslands();
}

void GoldenFisheryDialog::onMoveOver() {
  GoldenFisheryLanding landing = board()->land();
  int kind = landing.cell.iPrizeKind;
  if (kind != 0) showPrize(board()->getIconNameById(kind, false), isFish(kind));
  if (isFish(kind))
    landing.fishTag != 0 ? sea_->addFishAni(kind, landing.fishTag) : PopDialog::say(kFarmFullText);
  if (landing.cell.iPrizeStage != 0) {
    showPrize(landing.openedStage != 0 ? "Img_GoldenFishery_Icon_Boss.png" : "Img_GoldenFishery_Icon_Exp.png",
              false);
  }
  Armature* experience = Armature::create("jingyantiao");
  experience->play("jingyantiao");
  experience->run(sequence({delay(0.9f), removeSelf()}));
  get("Img_Bar")->add(experience, 1);
  // The player first sees what he has won.
  if (landing.isLevelUp) run(sequence({delay(1.3f), call({this, &GoldenFisheryDialog::showLevelUp})}));
  isBusy_ = landing.isLevelUp;
  get("Img_Arrows")->setVisible(true);
  GameScoreProxy::share()->updateScore(GameScoreProxy::ownScore(), ownGold());
  updateIslands();
  updateTopUIInfo();
}

void GoldenFisheryDialog::showPrize(const std::string& picture, bool isFish) {
  Sprite* prize = Sprite::create(picture);
  prize->setPosition(get("Btn_Start")->position() + Vec2{0, 40});
  if (isFish) prize->setRotation(-90);
  prize->setScale(0.3f);
  prize->run(sequence({easeBackOut(scaleTo(0.35f, 1)), delay(0.3f),
                       spawn({moveBy(0.8f, {0, 110}), engine::fadeOut(0.8f)}), removeSelf()}));
  get("Img_UI_Bg")->add(prize, 20);
  SoundHelper::sharedEngine()->playEffect(kPrize);
}

void GoldenFisheryDialog::showLevelUp() {
  SoundHelper::sharedEngine()->playEffect(kFanfare);
  showPanel("Panel_DiceAniPlan");
  write(get("Label_LevelUp"), FileString::getStringByID(kLevelUpText, {board()->getGoldenFisheryLevel()}));
  write(get("Label_FarmGrows"), FileString::getStringByID(kFarmGrowsText, {board()->getMaxFishCount()}));
  get("Label_FarmGrows")->setVisible(board()->hasFarmGrown());
  get("Img_Stage")->setScale(0.3f);
  get("Img_Stage")->run(easeBackOut(scaleTo(0.5f, 1)));
}

void GoldenFisheryDialog::onLevelUpOver() {
  hidePanels();
  isBusy_ = false;
}
