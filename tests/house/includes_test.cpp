#include <gmock/gmock.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

#include "TestFolders.h"

// Each folder of the source stands on a floor, and what stands on one knows only what is beside or below it.
// Whoever opens a fish then reads about fish, and a changed dialog compiles no server anew.

namespace {

// From the ground up. Of two folders that fit, the longer name counts.
const std::vector<std::string> kFloors[] = {
    {"engine/"},
    {"core/", "net/", "app/bridge/"},                               // services
    {"server/"},                                                    // the game server
    {"ui/"},                                                        // the kit of all screens
    {"rewards/prizes/", "activities/calendar/"},                    // what can be won, and when
    {"progression/", "rewards/exchange/"},                          // what the player has and has done
    {"store/"},                                                     // what he can buy
    {"rewards/", "activities/", "sidegames/"},                      // where else he can win
    {"room/", "cardgame/", "GameView/", "ui/login/", "ui/lobby/"},  // the screens
    {"app/"},                                                       // start-up
    {"shell/", "phone/"},
};
constexpr int kNowhere = -1;

// Includes that go up, since any way around reads worse.
struct Exception {
  std::string file, include, reason;
};
const std::vector<Exception> kExceptions = {
    {"progression/bag/SkillPropHelper.cpp", "sidegames/yacht/YachtHelper.h",
     "the bag shows the hourglasses, which the yachts keep"},
    {"progression/bag/SkillPropHelper.cpp", "activities/seasons/ActivityNewActivityHelper.h",
     "and the tools of the seasons"},
    {"store/purchase/Purchases.cpp", "sidegames/dice/GoldenFisheryHelper.h",
     "the store sells two of its dice"},
    {"store/shop/FreeBag.cpp", "sidegames/dice/GoldenFisheryHelper.h",
     "the free bag brings only as much energy as its board takes"},
    {"store/IDFAReports.cpp", "sidegames/boss/BossPropHelper.h", "the report lists all that one owns"},
    {"store/IDFAReports.cpp", "sidegames/yacht/YachtHelper.h", "the report lists all that one owns"},
    {"progression/signin/DailyLandLayer.cpp", "store/latesign/RetroActiveLayer.h",
     "a button of the page leads there"},
    {"progression/freegold/FreeGoldDialog.cpp", "store/quickpay/QuickPayLayer.h",
     "a button of the page leads there"},
    {"progression/unused/HonorInfoLayer.cpp", "activities/list/HolidayActiveLayer.h",
     "a button of the page leads there"},
};

int floorOf(const std::string& file) {
  int floor = kNowhere;
  size_t longest = 0;
  for (size_t i = 0; i < std::size(kFloors); ++i) {
    for (const std::string& folder : kFloors[i]) {
      if (!file.starts_with(folder) || folder.size() < longest) continue;
      floor = static_cast<int>(i);
      longest = folder.size();
    }
  }
  return floor;
}

bool isException(const std::string& file, const std::string& include) {
  return std::any_of(kExceptions.begin(), kExceptions.end(),
                     [&](const Exception& each) { return each.file == file && each.include == include; });
}

TEST(House, IncludesGoDown) {
  const std::filesystem::path source = SOURCE_FOLDER "/src";
  std::vector<std::string> homeless, upward;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(source)) {
    if (entry.path().extension() != ".h" && entry.path().extension() != ".cpp") continue;
    std::string file = std::filesystem::relative(entry.path(), source).string();
    int floor = floorOf(file);
    if (floor == kNowhere) homeless.push_back(file);
    std::ifstream text(entry.path());
    for (std::string line; std::getline(text, line);) {
      constexpr std::string_view kInclude = "#include \"";
      if (!line.starts_with(kInclude)) continue;
      std::string include = line.substr(kInclude.size(), line.rfind('"') - kInclude.size());
      if (floorOf(include) > floor && !isException(file, include)) upward.push_back(file + " -> " + include);
    }
  }
  EXPECT_THAT(homeless, testing::IsEmpty()) << "These stand on no floor of the house.";
  EXPECT_THAT(upward, testing::IsEmpty())
      << "README.md, \"How the source is laid out\", says what to do instead.";
}

}  // namespace
