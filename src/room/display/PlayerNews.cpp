#include "room/display/PlayerNews.h"

#include <cstdlib>

#include "core/config/ReadIniHelper.h"
#include "core/texts/GbkToUtf8.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/Panel.h"
#include "progression/profile/UserInfoHelper.h"
#include "ui/numbers/LabelColor.h"

using namespace engine;

namespace {

constexpr int kMostNames = 601;
constexpr Size kWindow = {430, 36};
constexpr float kMargin = 14;        // beside the words
constexpr float kPace = 110;         // points a second
constexpr float kFirstGreeting = 2;  // s
constexpr int kLeastPause = 20;      // s
constexpr int kPauses = 11;

constexpr Color kPlain = {255, 255, 255};
constexpr Color kStriking = {255, 150, 40};

// Some names come up more often than others. Of 100 draws, those below `below` fall on the next `count`
// names.
struct Bucket {
  int below;
  int count;
};
constexpr Bucket kBuckets[] = {{10, 100}, {15, 20}, {20, 10}, {40, 70}, {50, 90}, {100, 210}};

// Of 100 draws, how many a new VIP level is at most.
constexpr int kVipShares[] = {26, 41, 51, 61, 71, 81, 89, 97, 100};

int drawn(int count) {
  return Random::below(count);
}

}  // namespace

PlayerNews* PlayerNews::create() {
  PlayerNews* news = make<PlayerNews>();
  Panel* window = Panel::create(kWindow);
  window->setClips(true);
  news->add(window);
  news->line_ = window;
  ReadIniHelper file;
  if (!file.ReadFileData("PlayerTips.conf")) return news;
  for (int i = 0; i < kMostNames; ++i) {
    std::string name = file.GetValueStr(std::to_string(i), "TIPS");
    if (name.empty()) break;
    news->names_.push_back(GbkToUtf8::ConvertGBKToUtf8(name));
  }
  return news;
}

void PlayerNews::start(bool greet) {
  if (!greet) return RandNotice();
  next_ = kGreeting;
  Scheduler::once({this, &PlayerNews::Notice_RB}, kFirstGreeting);
}

void PlayerNews::RandNotice() {
  int share = drawn(100);
  next_ = share < 30   ? kBoss
          : share < 50 ? kJoined
          : share < 70 ? kVip
          : share < 75 ? kReturned
          : share < 95 ? kBigWin
                       : kHomepage;
  Scheduler::once({this, &PlayerNews::Notice_RB}, static_cast<float>(kLeastPause + drawn(kPauses)));
}

std::string PlayerNews::name() const {
  int share = drawn(100);
  size_t first = 0;
  const Bucket* bucket = kBuckets;
  for (; share >= bucket->below; ++bucket) first += static_cast<size_t>(bucket->count);
  size_t index = first + static_cast<size_t>(drawn(bucket->count));
  return index < names_.size() ? names_[index] : std::string();
}

void PlayerNews::Notice_RB(float) {
  std::string somebody = name();
  int chance = drawn(100);
  std::vector<LabelInfo> pieces;
  auto say = [&](const std::string& text) { pieces.push_back({kPlain, text}); };
  auto stress = [&](const std::string& text) { pieces.push_back({kStriking, text}); };
  switch (next_) {
    case kGreeting:
    case kJoined:
      say("Welcome!   ");
      stress(next_ == kGreeting ? UserInfoHelper::share()->GetNickName() : somebody);
      say(" novice player into the game for the first time!");
      break;
    case kBoss: {
      int multiple = drawn(9) * 100 + 200;
      int cannon = drawn(10) + 1;
      say("Congratulation!   ");
      stress(somebody);
      say(chance >= 50 ? " instant spike " : " lucky Fishing ");
      stress(std::to_string(multiple));
      say(" times Boss,got ");
      stress(std::to_string(multiple * cannon * 1000));
      say(" gold coins!");
      break;
    }
    case kVip: {
      int level = 2;
      for (const int* share = kVipShares; chance >= *share; ++share) ++level;
      say("Great!   ");
      stress(somebody);
      say(" player just Level up to VIP ");
      stress(std::to_string(level) + "!");
      break;
    }
    case kReturned:
      say("Welcome back!   ");
      stress(somebody);
      say(" Fishing Master return to the game again!");
      break;
    case kBigWin:
      say("BIG WIN!   Congratulation to ");
      stress(somebody);
      say(" player to get the current highest ");
      stress(std::to_string(chance == 4 ? 100000 + drawn(400001) : 500000 + drawn(500001)));
      say(" gold coins!");
      break;
    case kHomepage:
      say("Follow FB homepage! Get free gold coins and the latest game information!");
      break;
  }
  LabelColor* text = LabelColor::create();
  text->setFontSize(20);
  text->setLabelInfo(pieces);
  text->updateInfo();
  // The ground comes and goes with the words: nobody looks at an empty bar.
  Panel* strip = Panel::create({text->size().width + 2 * kMargin, kWindow.height});
  strip->setFill({10, 33, 69}, 150);
  strip->setPosition({kWindow.width, 0});
  text->setAnchor({0, 0.5f});
  text->setPosition({kMargin, kWindow.height / 2});
  strip->add(text);
  line_->add(strip);
  float way = kWindow.width + strip->size().width;
  strip->run(sequence(
      {moveBy(way / kPace, {-way, 0}), call({this, &PlayerNews::NoticeMoveFinish_RB}), removeSelf()}));
}

void PlayerNews::NoticeMoveFinish_RB() {
  RandNotice();
}
