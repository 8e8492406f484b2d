#include "GameView/SmallGame/dice/GameMonsterView.h"

#include <algorithm>

#include "GameView/SmallGame/dice/GameMonsterHelper.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/DigitText.h"
#include "engine/ui/TextLabel.h"
#include "server/Talk.h"
#include "server/payout/CGameLogic.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kMusic = 600;
constexpr int kShares = 3;
constexpr int kBets = 3;

enum Text : int {
  kBetText = 1750,
  kShakeText,
  kOpenText,
  kWonText,
  kLostText,
  kTakeText = 1766,
  kTooLittleGoldText,
  kLeaveText = 1776,
  kShareText,
  kPairText = 1791,
  kWelcomeText = 1793,
};
enum Sound : int { kDieTurns = 626, kCupLifted, kWon };

// Seconds.
constexpr float kFlagTime = 1;
constexpr float kTakeCup = 0.4f;
constexpr float kShakeTime = 1.3f;
constexpr float kSlam = 0.16f;  // until the cup hits the table
constexpr float kAfterSlam = 0.3f;
constexpr float kSuspense = 0.8f;  // before the cup is lifted
constexpr int kTurns = 12;         // of the second die: twice round all its faces
constexpr float kResultTime = 1.6f;

constexpr Vec2 kBesideDice = {880, 312};

constexpr Color kBright = {255, 255, 255};
constexpr Color kDim = {150, 150, 160};

const CGameLogic kRules;

Action* breathe(float size) {
  return forever(sequence({easeSineInOut(scaleTo(0.5f, size)), easeSineInOut(scaleTo(0.5f, 1))}));
}

// What the player has won, or in red what he has lost.
void showSum(Widget* label, int64_t gold) {
  write(label, (gold > 0 ? "+" : "") + std::to_string(gold));
  label->setColor(gold < 0 ? Color{255, 138, 122} : Color{255, 226, 90});
}

}  // namespace

GameMonsterView::GameMonsterView() : CasinoPage("Dice.json", kMusic, DiceCup::kStatistics) {
  on("Btn_Share_{}", &GameMonsterView::chooseShare);
  on("Btn_Pick_{}", &GameMonsterView::bet);
  on("Btn_Continue", &GameMonsterView::shakeCup);
  on("Btn_Collect", &GameMonsterView::collect);
  on("Btn_Exit", &GameMonsterView::goBack);
  on("Btn_Store", &GameMonsterView::visitStore);
  on("Btn_Add", &GameMonsterView::visitStore);
  hear(&GameMonsterView::diceLie);
}

void GameMonsterView::fill() {
  CasinoPage::fill();
  showPlayer(get("Img_Head"), get("Label_Name"));
  showGoldIn(get<DigitText>("AtlasLabel_Score"));
  get("Label_Pair_0")->setVisible(false);  // two equal dice never make seven
  get("Panel_Choice")->setEnabled(false);
  for (const char* panel : {"Panel_Monster", "Panel_Left", "Panel_Right"})
    figure(panel)->setListener({this, &GameMonsterView::moved});
  get<TextLabel>("Label_Speech")->setAlignY(AlignY::Center);
  showHistory();
  chooseShare(-1);
  say(kWelcomeText);
  speak(0);
  flagMove();
}

// Two flags fly across the screen to greet the player.
void GameMonsterView::flagMove() {
  constexpr float kWay = 1440;
  for (int i = 0; i < 2; ++i)
    get("Img_Flag_{}", i)->run(sequence({moveBy(kFlagTime, {i == 0 ? kWay : -kWay, 0}), removeSelf()}));
  run(sequence({delay(kFlagTime), call({this, &GameMonsterView::shakeCup})}));
}

void GameMonsterView::shakeCup() {
  SentGameStartMsg(state_ == State::kSettled);
  state_ = State::kShake;
  for (int i = 0; i < kBets; ++i) {
    get("Img_Chosen_{}", i)->setVisible(false);
    get("Img_Fallen_{}", i)->setVisible(false);
  }
  for (int i = 0; i < 2; ++i) get("Img_Die_{}", i)->setVisible(false);
  get("Label_Lost")->setVisible(false);
  get("Panel_Choice")->setVisible(false);
  get("Panel_Choice")->setEnabled(false);
  get("Panel_Shares")->setVisible(true);
  get("Panel_Shares")->setEnabled(true);
  chooseShare(-1);
  say(kShakeText);
  moveFriends("default");
  moveDealer("dealer_shake_part1");
  run(sequence({delay(kTakeCup), call({this, &GameMonsterView::shakeInTheAir}), delay(kShakeTime),
                call({this, &GameMonsterView::slamCup}), delay(kSlam),
                call({this, &GameMonsterView::shakeTable}), delay(kAfterSlam),
                call({this, &GameMonsterView::letBet})}));
}

void GameMonsterView::shakeInTheAir() {
  SoundHelper::sharedEngine()->playShakeDice();
  moveDealer("dealer_shake_part2");
}

void GameMonsterView::slamCup() {
  moveDealer("dealer_shake_part3");
}

// Asks the server for a new throw.
void GameMonsterView::SentGameStartMsg(int32_t again) {
  ask(RollDice{again});
}

void GameMonsterView::letBet() {
  state_ = State::kBet;
  asked_ = 0;
  drums_ = true;
  moveDealer("dealer_default");
  speak(0);
  showBets();
}

// Nobody stakes by mistake: a bet can be touched only after the player has chosen how much to stake.
void GameMonsterView::showBets() {
  bool open = state_ == State::kBet && share_ >= 0;
  if (state_ == State::kBet) say(open ? kBetText : kShareText);
  for (int i = 0; i < kBets; ++i) {
    Widget* bet = get("Btn_Pick_{}", i);
    bet->stopAllActions();
    bet->setScale(1);
    bet->setColor(open ? kBright : kDim);
    if (open) bet->run(breathe(1.04f));
  }
}

// While he waits for a bet, the monster talks and drums in turn; when it takes long, he beats the table with
// his fists. Otherwise he mumbles to himself.
void GameMonsterView::speak(float) {
  SoundHelper* sound = SoundHelper::sharedEngine();
  float next = static_cast<float>(4 + Random::below(4));
  if (state_ == State::kBet) {
    drums_ = !drums_;
    if (drums_) {
      sound->playWaitSound();
      moveDealer("dealer_wait");
      next = static_cast<float>(6 + Random::below(10));
    } else {
      sound->playDealerSpeak(false);
      if (asked_++ > 0) beatTable();
      next = 4;
    }
  } else if (state_ == State::kGreeting || state_ == State::kSettled) {
    sound->playDealerSpeak(true);
  } else {
    return Scheduler::stop({this, &GameMonsterView::speak});
  }
  Scheduler::every({this, &GameMonsterView::speak}, next);
}

int32_t GameMonsterView::stakeOf(int share) const {
  return static_cast<int32_t>(std::min<int64_t>(gold() >> (share + 1), DiceStake::kMost));
}

void GameMonsterView::chooseShare(int share) {
  if (state_ == State::kOpen || state_ == State::kSettled) return;
  share_ = share;
  for (int i = 0; i < kShares; ++i) {
    get("Img_Share_{}", i)->setVisible(i == share);
    write(get("Label_Stake_{}", i), stakeOf(i));
  }
  showBets();
}

void GameMonsterView::bet(int pick) {
  if (state_ != State::kBet) return;
  if (share_ < 0) return say(kShareText);
  int64_t before = gold();
  stake_ = GetUserBetScore();
  if (stake_ == 0) return PopDialog::say(kTooLittleGoldText);
  state_ = State::kOpen;
  pick_ = pick;
  ask(DiceStake{stake_, pick});
  payout_ = CasinoPage::gold() - (before - stake_);
  showGold();
  showBets();
  get("Btn_Pick_{}", pick)->setColor(kBright);
  get("Img_Chosen_{}", pick)->setVisible(true);
  say(kOpenText);
  moveFriends("cheers");
  moveDealer("dealer_open_part1");
  run(sequence({delay(kSuspense), call({this, &GameMonsterView::liftCup})}));
}

// One die lies still; the other one spins on its corner for a while yet.
void GameMonsterView::liftCup() {
  SoundHelper::sharedEngine()->playEffect(kCupLifted);
  moveDealer("dealer_open_part2");
  shownPoints_ = dice_[1];
  showPicture(get("Img_Die_0"), numbered("Dice_{}.png", dice_[0]));
  showPicture(get("Img_Die_1"), numbered("Dice_{}.png", dice_[1]));
  for (int i = 0; i < 2; ++i) get("Img_Die_{}", i)->setVisible(true);
  std::vector<Action*> turns;
  float seconds = 0;
  for (int i = 0; i < kTurns; ++i) {
    float pause = 0.06f + 0.012f * static_cast<float>(i);
    turns.push_back(delay(pause));
    turns.push_back(call({this, &GameMonsterView::turnDie}));
    seconds += pause;
  }
  turns.push_back(call({this, &GameMonsterView::dieLies}));
  turns.push_back(delay(0.35f));
  turns.push_back(call({this, &GameMonsterView::showResult}));
  run(sequence(turns));
  Widget* die = get("Img_Die_1");
  die->run(spawn({easeOut(rotateBy(seconds, 1080), 2), jumpBy(seconds, {0, 0}, 46, 3)}));
}

void GameMonsterView::turnDie() {
  shownPoints_ = shownPoints_ % 6 + 1;
  showPicture(get("Img_Die_1"), numbered("Dice_{}.png", shownPoints_));
  SoundHelper::sharedEngine()->playEffect(kDieTurns);
}

void GameMonsterView::dieLies() {
  for (int i = 0; i < 2; ++i)
    get("Img_Die_{}", i)->run(sequence({scaleTo(0.08f, 1.2f, 0.85f), easeBackOut(scaleTo(0.2f, 1))}));
  SoundHelper::sharedEngine()->playReportPoint(dice_[0] + dice_[1]);
}

void GameMonsterView::showResult() {
  constexpr GameMonsterHelper::Outcome kOutcomes[] = {GameMonsterHelper::kTie, GameMonsterHelper::kSmall,
                                                      GameMonsterHelper::kBig};
  int fallen = kRules.GetDiceType(dice_.data(), static_cast<uint8_t>(dice_.size()));
  GameMonsterHelper::share()->SetResult(kOutcomes[fallen]);
  showHistory();
  get("Img_Fallen_{}", fallen)->setVisible(true);
  get("Img_Fallen_{}", fallen)->run(blink(1.2f, 3));

  int64_t payout = payout_;
  payout_ = 0;
  result_ += payout - stake_;
  showGold();
  showSum(get("Label_WinScore"), result_);
  bool won = payout > 0;
  float feast = 0;
  moveDealer(!won ? "dealer_happy" : Random::below(2) == 0 ? "dealer_sad_part1" : "dealer_sad_part2");
  moveFriends(won ? "happy" : "sad");
  say(!won ? kLostText : dice_[0] == dice_[1] ? kPairText : kWonText);
  if (won) {
    SoundHelper::sharedEngine()->playEffect(kWon);
    SoundHelper::sharedEngine()->playDealerSad();
    feast = celebrate(payout - stake_, stake_, kBesideDice);
  } else {
    Widget* lost = get("Label_Lost");
    showSum(lost, -int64_t{stake_});
    lost->setVisible(true);
    lost->setScale(0.2f);
    lost->run(easeBackOut(scaleTo(0.4f, 1)));
    SoundHelper::sharedEngine()->playDealerLaugh();
  }
  run(sequence({delay(std::max(feast, kResultTime)), call({this, &GameMonsterView::offerChoice})}));
}

void GameMonsterView::offerChoice() {
  state_ = State::kSettled;
  moveDealer("dealer_rest");
  moveFriends("default");
  speak(0);
  get("Panel_Shares")->setVisible(false);
  get("Panel_Shares")->setEnabled(false);
  get("Panel_Choice")->setVisible(true);
  get("Panel_Choice")->setEnabled(true);
  write(get("Btn_Collect"), FileString::getStringByID(result_ > 0 ? kTakeText : kLeaveText));
  get("Btn_Continue")->stopAllActions();
  get("Btn_Continue")->setScale(1);
  get("Btn_Continue")->run(breathe(1.06f));
}

// The player's win flies to his gold before the page closes.
void GameMonsterView::collect() {
  if (result_ <= 0) return destroy();
  get("Panel_Choice")->setEnabled(false);
  get("Panel_Choice")->setVisible(false);
  GameScoreProxy::share()->flyScore(kSeatScore, result_, false, {this, &GameMonsterView::destroy});
}

void GameMonsterView::showHistory() {
  constexpr int kSigns[] = {0, 1, 0, 2};  // by outcome: small, seven, big
  const auto& outcomes = GameMonsterHelper::share()->GetResult();
  for (int i = 0; i < static_cast<int>(outcomes.size()); ++i)
    showPicture(get("Img_Was_{}", i), numbered("Dice_Was_{}.png", kSigns[outcomes[i]]));
  get("Img_Was_0")->setScale(1.5f);
  get("Img_Was_0")->run(easeBackOut(scaleTo(0.4f, 1)));
}

void GameMonsterView::say(int text) {
  write(get("Label_Speech"), FileString::getStringByID(text));
  get("Img_Speech")->setScale(0.8f);
  get("Img_Speech")->run(easeBackOut(scaleTo(0.25f, 1)));
}

Armature* GameMonsterView::figure(const char* panel) const {
  return get(panel)->find<Armature>();
}

void GameMonsterView::moveDealer(const std::string& movement) {
  for (const char* part : {"Panel_Monster", "Panel_Paws"}) figure(part)->play(movement);
}

// A figure that has finished a movement goes back to its idle one. The monster does so only after he has
// drummed or beaten the table; his other movements lead to the next.
void GameMonsterView::moved(Armature* figure, ArmatureEvent event, const std::string& movement) {
  if (event != ArmatureEvent::Completed) return;
  if (movement == "dealer_wait" || movement == "dealer_beat") return moveDealer("dealer_default");
  std::string who = movement.substr(0, movement.find('_'));
  if (who != "dealer") figure->play(who + "_default");
}

// The monster's fists fall twice, and the table jumps each time.
void GameMonsterView::beatTable() {
  constexpr float kFall = 0.32f;
  moveDealer("dealer_beat");
  run(sequence({delay(kFall), call({this, &GameMonsterView::shakeTable}), delay(kFall),
                call({this, &GameMonsterView::shakeTable})}));
}

void GameMonsterView::moveFriends(const std::string& how) {
  figure("Panel_Left")->play("left_" + how);
  figure("Panel_Right")->play("right_" + how);
}

void GameMonsterView::shakeTable() {
  figure("Panel_Table")->play("table_shake");
  moveFriends("shake");
}
