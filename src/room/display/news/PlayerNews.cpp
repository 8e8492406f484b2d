#include "room/display/news/PlayerNews.h"

#include <algorithm>
#include <string_view>

#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/NineSlice.h"
#include "progression/profile/UserInfoHelper.h"
#include "ui/numbers/LabelColor.h"

using namespace engine;

namespace {

constexpr Size kBand = {794, 38};
constexpr float kStays = 6;          // s
constexpr float kFades = 0.5f;       // s
constexpr float kFirstGreeting = 2;  // s
constexpr int kLeastPause = 20;      // s
constexpr int kPauses = 11;

constexpr Color kPlain = {255, 255, 255};
constexpr Color kStriking = {255, 205, 80};

enum Text {
  kGreetingText = 1160,
  kJoinedText,
  kBossText,
  kVipText,
  kReturnedText,
  kBigWinText,
  kHomepageText,
};

// For each VIP level from 2 on, how many of 100 draws bring at most that level.
constexpr int kVipShares[] = {26, 41, 51, 61, 71, 81, 89, 97, 100};

int drawn(int count) {
  return Random::below(count);
}

// The whole sentence, in which the given words and numbers stand out. Each takes the next "%s".
std::vector<LabelInfo> sentence(int text, std::initializer_list<FileString::Value> values) {
  constexpr std::string_view kPlace = "%s";
  std::vector<LabelInfo> pieces;
  std::string words = FileString::getStringByID(text);
  size_t from = 0;
  for (const FileString::Value& value : values) {
    size_t place = words.find(kPlace, from);
    if (place == std::string::npos) break;
    pieces.push_back({kPlain, words.substr(from, place - from)});
    pieces.push_back(
        {kStriking, FileString::fill(std::holds_alternative<int64_t>(value) ? "%d" : "%s", {value})});
    from = place + kPlace.size();
  }
  pieces.push_back({kPlain, words.substr(from)});
  return pieces;
}

}  // namespace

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

void PlayerNews::Notice_RB(float) {
  std::string somebody = names_.draw();
  int chance = drawn(100);
  switch (next_) {
    case kGreeting:
      return show(sentence(kGreetingText, {UserInfoHelper::share()->GetNickName()}));
    case kJoined:
      return show(sentence(kJoinedText, {somebody}));
    case kBoss: {
      int64_t multiple = drawn(2) * 100 + 200;  // what bosses pay
      int64_t gold = multiple * (drawn(10) + 1) * 1000;
      return show(sentence(kBossText, {somebody, multiple, gold}));
    }
    case kVip: {
      int64_t level = 2;
      for (const int* share = kVipShares; chance >= *share; ++share) ++level;
      return show(sentence(kVipText, {somebody, level}));
    }
    case kReturned:
      return show(sentence(kReturnedText, {somebody}));
    case kBigWin: {
      int64_t gold = chance == 4 ? 100000 + drawn(400001) : 500000 + drawn(500001);
      return show(sentence(kBigWinText, {somebody, gold}));
    }
    case kHomepage:
      return show(sentence(kHomepageText, {}));
  }
}

// The band is only there while it shows a text.
void PlayerNews::show(const std::vector<LabelInfo>& words) {
  NineSlice* band = NineSlice::create("NoticeBG.png", {397, 4, 1, 2});
  band->setSize(kBand);
  LabelColor* text = LabelColor::create();
  text->setFontSize(20);
  text->setLabelInfo(words);
  text->updateInfo();
  text->setAnchor({0.5f, 0.5f});
  text->setPosition({kBand.width / 2, kBand.height / 2});
  text->setScale(std::min(1.0f, 0.8f * kBand.width / text->size().width));
  band->add(text);
  band->setScale(1, 0);
  band->run(sequence({easeBackOut(scaleTo(kFades, 1, 1)), delay(kStays), scaleTo(kFades, 1, 0),
                      call({this, &PlayerNews::NoticeMoveFinish_RB}), removeSelf()}));
  add(band);
}

void PlayerNews::NoticeMoveFinish_RB() {
  RandNotice();
}
