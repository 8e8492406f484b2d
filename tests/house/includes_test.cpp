#include <gmock/gmock.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

#include "TestFolders.h"

// Each folder of the source stands on a floor, and its files include only what is beside or below them. So a
// file about fish speaks only of fish, and a changed dialog doesn't compile the server anew.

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

// Includes that the game needs although they lie in a folder unused/, whose code no player ever reaches.
const std::vector<Exception> kSpares = {
    {"app/PlayerFeatures.cpp", "app/unused/SpareScreens.h", "scripts open them"},
    {"app/PlayerFeatures.cpp", "progression/unused/TimeTaskHelper.h", "it would get its seconds here"},
    {"progression/tasks/EveryTaskHelper.cpp", "progression/unused/LockedRooms.h", "what is saved stays"},
    {"progression/tasks/EveryTaskHelper.cpp", "progression/unused/ReliefClock.h", "what is saved stays"},
    {"room/display/SkillControls.cpp", "room/unused/LightChain.h", "a fish on a chain can't be caught"},
    {"room/display/UIGameLayer.cpp", "room/unused/LightChain.h", "the display would own the chains"},
    {"room/display/tasks/TaskPanels.cpp", "room/unused/TimeTaskPanel.h", "it waits for a task"},
    {"server/FishesManageServer.cpp", "server/unused/FishContral.h", "what is saved stays"},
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

bool isAmong(const std::vector<Exception>& list, const std::string& file, const std::string& include) {
  return std::any_of(list.begin(), list.end(),
                     [&](const Exception& each) { return each.file == file && each.include == include; });
}

bool isSpare(const std::string& file) {
  return file.find("unused/") != std::string::npos;
}

TEST(House, IncludesGoDown) {
  const std::filesystem::path source = SOURCE_FOLDER "/src";
  std::vector<std::string> homeless, upward, inUse;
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
      if (floorOf(include) > floor && !isAmong(kExceptions, file, include))
        upward.push_back(file + " -> " + include);
      if (isSpare(include) && !isSpare(file) && !isAmong(kSpares, file, include))
        inUse.push_back(file + " -> " + include);
    }
  }
  EXPECT_THAT(homeless, testing::IsEmpty()) << "These stand on no floor of the house.";
  EXPECT_THAT(upward, testing::IsEmpty()) << "src/README.md says what to do instead.";
  EXPECT_THAT(inUse, testing::IsEmpty()) << "What the game calls doesn't belong in a folder unused/.";
}

}  // namespace
