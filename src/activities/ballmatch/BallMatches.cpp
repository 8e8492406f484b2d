#include "activities/ballmatch/BallMatches.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Text.h"

namespace {

constexpr int kYear = 2018;
constexpr int kCountries = 32;
constexpr int kFirstCountryText = 2800;

struct Kickoff {
  int month, day, hour;
  int listedMonth, listedDay;  // from noon of that day on
};
constexpr Kickoff WordCupTime[BallMatches::kMatches] = {
    {6, 14, 23, 6, 5},  {6, 15, 20, 6, 5},  {6, 15, 23, 6, 5},  {6, 16, 2, 6, 5},   {6, 16, 18, 6, 16},
    {6, 16, 21, 6, 16}, {6, 17, 0, 6, 16},  {6, 17, 3, 6, 16},  {6, 17, 20, 6, 17}, {6, 17, 23, 6, 17},
    {6, 18, 2, 6, 17},  {6, 18, 20, 6, 18}, {6, 18, 23, 6, 18}, {6, 19, 2, 6, 18},  {6, 19, 20, 6, 19},
    {6, 19, 23, 6, 19}, {6, 20, 2, 6, 19},  {6, 20, 20, 6, 20}, {6, 20, 23, 6, 20}, {6, 21, 2, 6, 20},
    {6, 21, 20, 6, 21}, {6, 21, 23, 6, 21}, {6, 22, 2, 6, 21},  {6, 22, 20, 6, 22}, {6, 22, 23, 6, 22},
    {6, 23, 2, 6, 22},  {6, 23, 20, 6, 23}, {6, 23, 23, 6, 23}, {6, 24, 2, 6, 23},  {6, 24, 20, 6, 24},
    {6, 24, 23, 6, 24}, {6, 25, 2, 6, 24},  {6, 25, 22, 6, 25}, {6, 25, 22, 6, 25}, {6, 26, 2, 6, 25},
    {6, 26, 2, 6, 25},  {6, 26, 22, 6, 26}, {6, 26, 22, 6, 26}, {6, 27, 2, 6, 26},  {6, 27, 2, 6, 26},
    {6, 27, 22, 6, 27}, {6, 27, 22, 6, 27}, {6, 28, 2, 6, 27},  {6, 28, 2, 6, 27},  {6, 28, 22, 6, 28},
    {6, 28, 22, 6, 28}, {6, 29, 2, 6, 28},  {6, 29, 2, 6, 28},  {6, 30, 22, 6, 29}, {7, 1, 2, 6, 29},
    {7, 1, 22, 7, 1},   {7, 2, 2, 7, 1},    {7, 2, 22, 7, 2},   {7, 3, 2, 7, 2},    {7, 3, 22, 7, 3},
    {7, 4, 2, 7, 3},    {7, 6, 22, 7, 4},   {7, 7, 2, 7, 4},    {7, 7, 22, 7, 7},   {7, 8, 2, 7, 7},
    {7, 11, 2, 7, 8},   {7, 12, 2, 7, 9},   {7, 14, 22, 7, 13}, {7, 15, 23, 7, 13}};

// Takes a text from the service, unless it is too long.
void readText(const Json::Value& record, const char* key, size_t longest, std::string& text) {
  std::string read = json::text(record, key, text);
  if (read.size() <= longest) text = read;
}

void readMatch(const Json::Value& record, WorldCupGameInfo& match) {
  constexpr size_t kLongestOdds = 31;
  constexpr size_t kLongestTime = 63;
  match.redTeam = json::number32(record, "redTeam", match.redTeam);
  match.blueTeam = json::number32(record, "blueTeam", match.blueTeam);
  match.winTeam = json::number32(record, "winTeam", WorldCupGameInfo::kNone);
  match.redInvest = json::number32(record, "redInvest", static_cast<int32_t>(match.redInvest));
  match.blueInvest = json::number32(record, "blueInvest", static_cast<int32_t>(match.blueInvest));
  match.award = json::number32(record, "award", match.award);
  readText(record, "redOdds", kLongestOdds, match.redOdds);
  readText(record, "blueOdds", kLongestOdds, match.blueOdds);
  readText(record, "startTime", kLongestTime, match.startTime);
  readText(record, "stakeStartTime", kLongestTime, match.stakeStartTime);
}

}  // namespace

BallMatches::BallMatches() {
  for (int match = 0; match < kMatches; ++match) matches_[match].index = match;
}

std::string BallMatches::GetGameTime(int match) {
  const Kickoff& time = WordCupTime[match];
  return engine::format("%d.%d %02d:00", time.month, time.day, time.hour);
}

std::string BallMatches::GetPlayTime(int match) {
  const Kickoff& time = WordCupTime[match];
  return engine::format("%d-%d-%d 12:0:0", kYear, time.listedMonth, time.listedDay);
}

int64_t BallMatches::GetCountDown(int match) {
  const Kickoff& time = WordCupTime[match];
  // Bets close ten minutes into the match.
  int64_t end =
      DateHelper::StrToTime(engine::format("%d-%d-%d %d:10:00", kYear, time.month, time.day, time.hour));
  return std::max<int64_t>(0, end - DateHelper::GetWebTime());
}

int BallMatches::GetShowGameCount() {
  int64_t now = DateHelper::GetWebTime();
  int count = 0;
  while (count < kMatches && DateHelper::StrToTime(GetPlayTime(count)) < now) ++count;
  return count;
}

std::string BallMatches::GetCountryName(int country) {
  if (country < 0 || country >= kCountries) return "";
  return FileString::getStringByID(kFirstCountryText + country);
}

WorldCupGameInfo* BallMatches::matchIn(const Json::Value& record) {
  int64_t number = json::number(record, "gameId");  // from 1
  return number >= 1 && number <= kMatches ? &matches_[number - 1] : nullptr;
}

void BallMatches::read(const Json::Value& list) {
  if (!list.isArray()) return;
  if (list.size() == 1) {
    if (WorldCupGameInfo* match = matchIn(list[0])) readMatch(list[0], *match);
    return;
  }
  for (Json::ArrayIndex i = 0; i < list.size() && i < kMatches; ++i) readMatch(list[i], matches_[i]);
}

void BallMatches::addBet(const Json::Value& bet) {
  WorldCupGameInfo* match = matchIn(bet);
  if (!match) return;
  int32_t team = json::number32(bet, "team", WorldCupGameInfo::kNone);
  int32_t balls = json::number32(bet, "ballCount");
  if (team == match->redTeam) {
    match->redInvest += balls;
  } else if (team == match->blueTeam) {
    match->blueInvest += balls;
  }
}
