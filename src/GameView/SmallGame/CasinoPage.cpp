#include "GameView/SmallGame/CasinoPage.h"

#include "GameView/SmallGame/Feast.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/scene/Director.h"
#include "engine/ui/DigitText.h"
#include "progression/profile/UserHeadLayer.h"
#include "progression/profile/UserInfoHelper.h"
#include "server/PanStatisticsHelper.h"
#include "server/player/UserScoreHelper.h"
#include "store/shop/StoreDialog.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kCasinoStatistics = 3;  // for usage reports: a purchase began in a mini-game
constexpr int kFeastZ = 200;

}  // namespace

CasinoPage::CasinoPage(const std::string& layout, int music, int statistics)
    : StudioLayer(layout), music_(music), statistics_(statistics) {
  notice::PayAddScore.listen({this, &CasinoPage::purchased});
  notice::CloseShop.listen({this, &CasinoPage::goldAdded});
}

void CasinoPage::fill() {
  PanStatisticsHelper::share()->setMainID(kCasinoStatistics);
  PanStatisticsHelper::share()->comeRoom(statistics_);
  setBlock(true);
  setKeysEnabled(true);
  playMusic();
}

void CasinoPage::leave() {
  if (isRunning()) {
    GameScoreProxy::share()->updateScore(kSeatScore, CasinoPage::gold());
    SoundHelper::sharedEngine()->playBackMusic(SoundHelper::kLobbyMusic, true);
    notice::ExitSmallGame.post();
  }
  StudioLayer::leave();
}

void CasinoPage::keyPressed(Key key) {
  if (key == Key::Back) goBack();
}

void CasinoPage::goBack() {
  if (mayLeave()) return destroy();
  PopDialog::say(text::kNotOver);
}

int64_t CasinoPage::gold() const {
  return ownGold();
}

void CasinoPage::showPlayer(Widget* head, Widget* name) {
  UserInfoHelper* player = UserInfoHelper::share();
  showPicture(head, UserHeadLayer::pictureOf(player->look()));
  write(name, player->GetNickName());
}

void CasinoPage::showGoldIn(DigitText* label) {
  write(label, gold());
  GameScoreProxy::share()->addLabelAtlas(kSeatScore, label);
}

void CasinoPage::showGold() {
  GameScoreProxy::share()->updateScore(kSeatScore, gold());
}

void CasinoPage::playMusic() {
  SoundHelper::sharedEngine()->playBackMusic(music_, true);
}

void CasinoPage::switchSound(bool on) {
  SoundHelper::setUp.music = SoundHelper::setUp.effect = on;
  LocalDataHelper::setSetUp(SoundHelper::setUp);
  if (on) return playMusic();
  SoundHelper::sharedEngine()->stopBackMusic();
  SoundHelper::sharedEngine()->stopAllEffects();
}

bool CasinoPage::isSoundOn() {
  return SoundHelper::setUp.music && SoundHelper::setUp.effect;
}

void CasinoPage::purchased(int) {
  constexpr float kCoinsLanded = 0.1f;  // s; by then the coins have changed all gold labels
  goldAdded();
  run(sequence({delay(kCoinsLanded), call({this, &CasinoPage::goldAdded})}));
}

void CasinoPage::goldAdded() {
  showGold();
  updateBets();
}

// The store sets all gold labels to the server's number, the page's too, which would tell how a round ends.
// So the page shows its own number again.
void CasinoPage::openStore(StoreReason reason) {
  PanStatisticsHelper::share()->setSub1ID(reason);
  StoreDialog::open(StoreDialog::kGold);
  if (reason == kShortOfGold) Touches::endQuickTaps(Touches::kUnasked);
  showGold();
}

float CasinoPage::celebrate(int64_t win, int64_t stake, Vec2 middle, int title) {
  if (win == 0) return 0;
  Feast* feast = Feast::create(win, stake, middle, title);
  add(feast, kFeastZ);
  if (feast->isHuge()) shake();
  return feast->seconds();
}

// The page moves no farther than its background reaches beyond the screen.
void CasinoPage::shake() {
  constexpr float kStep = 0.07f;  // s
  constexpr int kShaking = 1;
  if (action(kShaking)) return;
  Vec2 home = position();
  std::vector<Action*> steps = {delay(0.2f)};
  for (Vec2 offset : {Vec2{-6, -5.5f}, {3, 3.6f}, {3, -6.5f}, {-6, -2.5f}, {0, 0}}) {
    steps.push_back(place(home + offset));
    steps.push_back(delay(kStep));
  }
  run(sequence(steps))->setTag(kShaking);
}
