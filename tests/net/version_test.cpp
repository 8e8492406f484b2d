#include "engine/shell/Shell.h"
#include "net/download/UpdateVersionHelper.h"
#include "progression/LonePlayer.h"

namespace {

std::string playedVersion;

// The state of the reward for an update, when the game runs in version `played` and the service names
// `latest`.
int32_t prizeState(const std::string& played, const std::string& latest) {
  playedVersion = played;
  engine::Shell::connect([](int, const std::string&) {},
                         [](int, const std::string&) { return std::optional(playedVersion); });
  EXPECT_EQ(UpdateVersionHelper::share()->getUpdatePrizeState(), UpdateVersionHelper::kNoPrize);
  UpdateVersionHelper::share()->CallBackAsyncHttpRes(R"({"data":{"latestVersion":")" + latest + "\"}}", "", 0,
                                                     0);
  return UpdateVersionHelper::share()->getUpdatePrizeState();
}

}  // namespace

TEST_F(LonePlayer, IsRewardedOnceForTakingANewVersion) {
  for (const char* first : {"1.0.0.0", "1.2.2"}) {
    save("VersionInfo.dat", "");
    earlier([first] {
      EXPECT_EQ(prizeState(first, first), UpdateVersionHelper::kWaits);
      UpdateVersionHelper::share()->GetPrize();
    });
    earlier([first] { EXPECT_EQ(prizeState(first, first), UpdateVersionHelper::kTaken); });
    earlier([first] {
      EXPECT_NE(prizeState(first, "1.2.3"), UpdateVersionHelper::kWaits);
      EXPECT_TRUE(UpdateVersionHelper::share()->isNeedUpdate());
    });
    earlier([] {
      EXPECT_EQ(prizeState("1.2.3", "1.2.3"), UpdateVersionHelper::kWaits);
      UpdateVersionHelper::share()->GetPrize();
    });
    earlier([] { EXPECT_EQ(prizeState("1.2.3", "1.2.3"), UpdateVersionHelper::kTaken); });
  }
}
