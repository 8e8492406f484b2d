#include <gmock/gmock.h>

#include "QuietSea.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "progression/bag/SkillPropHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/player/UserScoreHelper.h"
#include "server/specialrooms/MatchHelper.h"

using testing::ElementsAre;

namespace {

struct Gifts {
  static constexpr uint16_t kRequest = 9000;
  int32_t count = 0;
};

struct News {
  static constexpr uint16_t kAnswer = 50;
};

// A dialog that may close itself, or open another one, when it is answered.
struct Dialog : CLobbyDataSink {
  Dialog(std::vector<int>& heard, int number, bool ends) : heard_(heard), number_(number) {
    ends ? hear(&Dialog::answered) : overhear(&Dialog::answered);
  }
  std::function<void()> then;

 private:
  void answered(const News&) {
    heard_.push_back(number_);
    if (then) then();
  }

  std::vector<int>& heard_;
  int number_;
};

}  // namespace

TEST(LobbyMessage, TheNewestScreenIsAskedFirstAndOneAnswerEnds) {
  NewDevice device;
  std::vector<int> heard;
  Dialog first(heard, 1, true);  // makes the server, too
  Dialog second(heard, 2, false);
  auto third = std::make_unique<Dialog>(heard, 3, false);
  ASSERT_NE(FishSpace::FishesManageServer::share(false), nullptr);
  tell(News{});
  EXPECT_THAT(heard, ElementsAre(3, 2, 1));

  heard.clear();
  std::unique_ptr<Dialog> opened;
  second.then = [&] { opened = std::make_unique<Dialog>(heard, 4, true); };
  third->then = [&] { first.stopListening(), third->then = nullptr; };
  tell(News{});
  EXPECT_THAT(heard, ElementsAre(3, 2))
      << "a dialog that has left isn't asked, and a new one waits for the next answer";
  third.reset();
  heard.clear();
  tell(News{});
  EXPECT_THAT(heard, ElementsAre(4));
}

TEST(LobbyMessage, AFeatureAnswersRequestsOfItsOwn) {
  NewDevice device;
  std::vector<int> heard;
  Requests::lobby().answer<Gifts>([&](const Gifts& gifts, const Request& request) {
    heard = {gifts.count, static_cast<int>(request.size - sizeof gifts), request.chair};
  });
  auto* server = FishSpace::FishesManageServer::share(true);
  Requests::lobby().answer<Gifts>([&] { heard = {}; });
  EXPECT_EQ(engine::Log::errors(), 1) << "the number has a handler already";
  int32_t record[] = {2, 7, 8};
  EXPECT_TRUE(server->OnLobbyNetMessage(Gifts::kRequest, record, 3, 1));
  EXPECT_THAT(heard, ElementsAre()) << "a part of the record is missing";
  EXPECT_TRUE(server->OnLobbyNetMessage(Gifts::kRequest, record, sizeof record, 1));
  EXPECT_THAT(heard, ElementsAre(2, 8, 1));
  EXPECT_FALSE(server->OnLobbyNetMessage(Gifts::kRequest + 1, record, sizeof record, 1));
}

TEST(GameMessage, RecordsOfAWrongSizeChangeNothing) {
  QuietSea sea;
  auto& server = sea.server();
  sea.cannon(0, 10);
  sea.shoot(0, 1);
  sea.fish(1);
  int64_t gold = server.getRealScore();
  // The smallest sizes that mean something.
  std::map<uint16_t, size_t> whole = {
      {GameRequest::Shot, sizeof(ShotRecord)},
      {GameRequest::Impact, sizeof(ImpactRecord)},
      {GameRequest::ChangeCannon, sizeof(CannonChange)},
      {GameRequest::UnlockCannon, sizeof(UnlockRecord)},
      {GameRequest::Skill, sizeof(SkillRequest)},
      {GameRequest::FreeUnlockCannon, 2},
      {GameRequest::PlayerExit, 2},
      {GameRequest::SkillImpact, sizeof(SkillImpactRecord) + sizeof(FishId)},
      {GameRequest::NewSkillShot, sizeof(NewSkillRecord)},
      {GameRequest::SubmarineImpact, sizeof(SubmarineRecord) + sizeof(FishId)}};
  sea.messages.clear();
  std::string bytes(2000, '\x01');
  for (const auto& [id, size] : whole) {
    server.OnGameNetMessage(id, nullptr, 0, kOwnChair);
    for (size_t cut = 0; cut < size; ++cut) {
      std::string exact = bytes.substr(0, cut);  // so that reading past the end is noticed
      server.OnGameNetMessage(id, exact.data(), static_cast<uint16_t>(cut), kOwnChair);
    }
  }
  for (uint16_t id : {GoldAndExperience::kRequest, UsePropRequest::kRequest, MatchEntryRecord::kRequest}) {
    for (uint16_t cut = 0; cut < 4; ++cut)
      server.OnLobbyNetMessage(id, std::string(cut, 1).data(), cut, kOwnChair);
  }
  EXPECT_TRUE(sea.messages.empty());
  EXPECT_EQ(server.getRealScore(), gold);

  // A message that claims more fish than it holds: only those that are there count.
  struct {
    ImpactRecord header{0, 1, 60000, 0, 0};
    FishId fish;
  } boast;
  boast.fish.main = server.getVCFish()[0]->mainId;
  sea.request(GameRequest::Impact, boast);
  EXPECT_EQ(server.lastChance(), 8500);
}

TEST(GameMessage, ShotsAndImpactsOfAnyContentDoNoHarm) {
  QuietSea sea;
  auto& server = sea.server();
  for (int i = 0; i < 40; ++i) sea.fish(1 + i, i % 25 - 1);
  for (int i = 0; i < 20000; ++i) {
    std::string bytes(static_cast<size_t>(engine::Random::below(60)), 0);
    for (char& byte : bytes)
      byte = static_cast<char>(engine::Random::below(4) ? engine::Random::below(5) : engine::Random::next());
    auto id = static_cast<uint16_t>(engine::Random::below(2) ? 100 + engine::Random::below(40)
                                                             : engine::Random::next());
    auto chair = static_cast<uint16_t>(engine::Random::below(2) ? kOwnChair : engine::Random::below(6));
    server.OnGameNetMessage(id, bytes.data(), static_cast<uint16_t>(bytes.size()), chair);
    server.OnLobbyNetMessage(id, bytes.data(), static_cast<uint16_t>(bytes.size()), chair);
    if (i % 10 == 0) server.Update(0);
  }
}
