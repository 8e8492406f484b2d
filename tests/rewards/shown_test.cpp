// Whichever page a prize comes from, the pop-up shows exactly what the player gains.

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/DateHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/freegold/adverts/ADFishPopDialog.h"
#include "progression/newplayer/NewPlayTaskHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/signin/DailyLandLayer.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "rewards/RoomGifts.h"
#include "rewards/goldfinger/GoldFingerZhuanPan.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/prizes/Prizes.h"
#include "rewards/redbag/TimeBagReward.h"
#include "server/FishesManageServer.h"
#include "server/Talk.h"
#include "sidegames/yacht/YachtHelper.h"
#include "support/Stage.h"
#include "ui/lobby/PlazaLayer.h"

using namespace engine;

namespace {

// How much the player has, a number for each kind of thing.
std::vector<int64_t> belongings() {
  std::vector<int64_t> all = {FishSpace::FishesManageServer::share(true)->getRealScore(),
                              RaffleHelper::share()->getLottery(), YachtHelper::share()->GetTimeHourGlass()};
  for (SkillKind skill : kAllSkills) all.push_back(SkillPropHelper::share()->GetSkillCount(skill));
  for (PropType type = 0; type < SkillPropHelper::kProps; ++type)
    all.push_back(SkillPropHelper::share()->GetPropCount(type));
  for (int kind = 0; kind < YachtHelper::kKinds; ++kind) {
    all.push_back(YachtHelper::share()->GetYachtProp(kind));
    all.push_back(YachtHelper::share()->GetFishingRod(kind));
  }
  return all;
}

template <class Action>
std::vector<int64_t> gain(Action action) {
  std::vector<int64_t> before = belongings();
  action();
  std::vector<int64_t> more = belongings();
  for (size_t i = 0; i < more.size(); ++i) more[i] -= before[i];
  return more;
}

class ShownPrizes : public Stage {
 protected:
  ShownPrizes() { DateHelper::share()->setWebTime(static_cast<uint32_t>(Clock::now().seconds)); }

  // The button of that name on the page that was opened last.
  static Widget* button(const std::string& name, Node* below = Director::runningScene()) {
    auto* widget = dynamic_cast<Widget*>(below);
    Widget* found = widget && widget->name() == name ? widget : nullptr;
    for (const Ref<Node>& child : below->children()) {
      if (Widget* one = button(name, child.get())) found = one;
    }
    return found;
  }
  void click(const std::string& name) {
    Widget* found = button(name);
    ASSERT_TRUE(found) << name;
    tap(found->toScreen({}));
    pass(0.5f);
  }
  void watchFilm(const std::string& button) {
    click(button);
    JniSink::share()->javaCallback(ShellCommand::Advert, "1");
    pass(0.5f);
  }
  // `collect` has to bring exactly what the pop-up shows.
  template <class Collect>
  void expectAsShown(const char* name, Collect collect) {
    SeaPrizes shown;
    std::vector<int64_t> gained = gain([&] {
      collect();
      auto popUp = [] { return Director::runningScene()->find<GetSeaPrizeLayer>(); };
      for (int seconds = 0; seconds < 10 && !popUp(); ++seconds) pass(1);
      ASSERT_TRUE(popUp()) << name;
      shown.assign(popUp()->prizes().begin(), popUp()->prizes().end());
      pass(7);
    });
    EXPECT_EQ(gained, gain([&] { Prizes::give(shown); })) << name;
  }
  template <class Collect>
  void expectAsShown(const char* name, Node* page, Collect collect) {
    layer_->removeAll();
    layer_->add(page);
    pass(0.5f);
    expectAsShown(name, collect);
  }
};

}  // namespace

TEST_F(ShownPrizes, AreWhatThePlayerGains) {
  expectAsShown("today's sign-in", DailyLandLayer::create(), [&] {
    click("Btn_DailyLandLayer_DailySign");
    click("Btn_Get");
  });
  expectAsShown("a red bag", TimeBagReward::create(), [&] {
    pass(2.5f);
    click("RedBag2");
  });
  expectAsShown("a gift fish", ADFishPopDialog::create(), [&] { watchFilm("Btn_Get"); });
  for (int turns = 0; turns < 5; ++turns)
    expectAsShown("the gold finger", GoldFingerZhuanPan::create(), [&] { click("Btn_Start"); });
  expectAsShown("a wish", RoomGifts::create(), [] { ask(WishDragonRequest{}); });
}

TEST_F(ShownPrizes, OfTheLobbysFilmAreWhatThePlayerGains) {
  ask(SignInRequest{});  // or the lobby would open the sign-in page
  Ref<PlazaLayer> lobby = GameScene::with<PlazaLayer>();
  Director::replaceScene(lobby->scene());
  pass(1);
  for (int films = 0; films < 8; ++films) {
    expectAsShown("a film", [&] { watchFilm("Btn_YuLeCheng"); });
    Clock::advance(1800);
    pass(2);
  }
}

TEST_F(ShownPrizes, OfTheNewPlayersChainAreWhatThePlayerGains) {
  for (int task = 0; task < NewPlayTaskHelper::kTasks; ++task) {
    NewPlayTaskInfo info = NewPlayTaskHelper::share()->getNewPlayTaskInfo(task);
    EXPECT_EQ(gain([&] { ask(ChainTaskPrizeRequest{info.PrizeType, info.PrizeCount}); }),
              gain([&] { Prizes::give({info.prize()}); }))
        << task;
  }
}
