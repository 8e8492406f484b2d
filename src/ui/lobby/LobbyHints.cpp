#include "ui/lobby/LobbyHints.h"

#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/animation/Armature.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/Waiting.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "server/ServerConfig.h"
#include "ui/Widgets.h"

using namespace engine;

namespace {

constexpr int kExchanges = 6;

constexpr Color kBright = {225, 225, 225};
constexpr Color kDim = {150, 150, 150};

bool exchangeWaits() {
  for (int prize = 0; prize < kExchanges; ++prize) {
    if (ExchangeHelper::share()->checkExchange(prize)) return true;
  }
  return false;
}

// What moves in the lobby's sea, from the front to the back.
struct SeaLayer {
  const char* movement;
  Vec2 place;
  int z;
};
constexpr SeaLayer kSea[] = {{"haidiguangyun1", {0, -740}, 10}, {"zuiqianyiceng2", {0, -740}, 8},
                             {"shuibowen3", {0, -740}, 6},      {"shangcengyun4", {0, -740}, 4},
                             {"shuishangbowen", {0, -740}, 3},  {"shuimiandong5", {0, -740}, 2}};

}  // namespace

LobbyHints::LobbyHints(Widget* layout) : layout_(layout) {
  notice::SecondPassed.listen({this, &LobbyHints::update});
}

void LobbyHints::show(const char* hint, const char* button, bool waits, Vec2 offset) {
  Widget* dot = layout_->get(hint);
  Widget* place = layout_->get(button);
  if (!place->isTouchable()) return;
  dot->setPosition(place->position() + offset);
  dot->setVisible(waits);
}

void LobbyHints::update() {
  showPicture(layout_->get("Btn_Fruition"),
              "Medal" + std::to_string(MedalLevelHelper::share()->getMedalLevel()) + ".png");
  show("Img_Hint_HuiYuanTeQuan", "Btn_HuiYuanTeQuan", VipLevelHelper::share()->CheckVipReceive(), {28, 26});
  show("Img_Hint_Holiday", "Btn_Holiday_Info", Waiting::event(), {28, 26});
  show("Img_Hint_ActiveFavorable", "Btn_ActiveFavorable", Waiting::offer(), {28, 26});
  show("Img_Hint_Fruition", "Btn_Fruition", Waiting::medal(), {28, 26});
  show("Img_Hint_Free", "Btn_Free", Waiting::signIn(), {28, 26});

  bool exchange = ServerConfig::share()->isShowExchange();
  Widget* button = layout_->get("Btn_Exchange");
  showButton(button, exchange);
  layout_->get("Img_Hint_Exchange")->setVisible(false);
  show("Img_Hint_Exchange", "Btn_Exchange", exchangeWaits(), {28, 26});
  updateAdvertising();
}

// The prize for watching a film comes back after a while; the button counts the time down.
void LobbyHints::updateAdvertising() {
  AdvertisingHelper* adverts = AdvertisingHelper::share();
  Widget* button = layout_->get("Btn_YuLeCheng");
  Widget* dot = layout_->get("Img_Hint_AD");
  Widget* time = button->get("Label_Time");
  adverts->CheckActiveInit();
  bool offered = ServerConfig::share()->GetChannelCfg().bAdvertising_NEW && adverts->getCanGetPrize();
  bool now = offered && adverts->getCanGetPrizeNow();
  button->setVisible(offered);
  button->setTouchable(now);
  button->setColor(now ? kBright : kDim);
  time->setVisible(!now);
  dot->setVisible(now);
  dot->setPosition(button->position() + Vec2{28, 26});
  int left = adverts->getCountDown();
  if (!now) write(time, FileString::fill("%02d:%02d", {left / 60, left % 60}));
}

void LobbyHints::playSea() {
  Widget* ground = layout_->get("Image_47");
  for (const SeaLayer& layer : kSea) {
    Armature* moving = Armature::create("buyuxinjiemian");
    moving->setPosition(layer.place);
    moving->play(layer.movement);
    ground->add(moving, layer.z);
  }
}
