// What the ball match asks of its web service, and what becomes of the answers.
#include <algorithm>

#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "app/bridge/JniSink.h"
#include "core/config/Settings.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "core/texts/Texts.h"
#include "engine/base/Scheduler.h"
#include "net/web/QXHttpClient.h"
#include "progression/profile/UserInfoHelper.h"
#include "server/Talk.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"

namespace {

constexpr int kBetPlacedText = 2845;
constexpr int kBetFailedText = 2846;
constexpr int kSuccess = 200;

enum RequestId { kToken = 100, kDayRanks, kTotalRanks, kBasicData, kGoldenBalls, kMatchList, kBet };

std::string device() {
  return percentEncoded(JniSink::share()->getIDFA());
}

}  // namespace

// Only the service and the game know the key, so the service can tell that the game is asking.
std::string ActivityWorldCupHelper::header(const std::string& path) const {
  return "token: " + token_ + JniSink::getMD5(Settings::text("web.ballMatchKey") + token_ + path);
}

bool ActivityWorldCupHelper::prepare(const std::string& path, const std::string& query,
                                     const Json::Value& body) {
  request_ = Settings::text("web.ballMatchBase") + path + query + "\n" + header(path);
  if (!body.isNull()) request_ += "\n" + json::write(body);
  return false;
}

bool ActivityWorldCupHelper::AsyncGetToken() {
  UserInfoHelper* user = UserInfoHelper::share();
  Json::Value player;
  player["nickname"] = user->GetNickName();
  player["avatar"] = user->look();
  player["playerId"] = JniSink::share()->getIDFA();
  player["source"] = FileString::getChannelByFile();
  return prepare("", "", player);
}

bool ActivityWorldCupHelper::AsyncGetGameInfo(int match) {
  constexpr float kPatience = 5;  // s
  std::string path = "/football/game/" + device() + "/list";
  if (match != kAllMatches) return prepare(path, "?gameIds=" + std::to_string(match));
  hasMatches_ = false;
  std::string base = Settings::text("web.ballMatchBase");
  if (token_.empty()) return AsyncGetToken();  // the service has to give the player a token first
  if (base.empty()) return false;
  QXHttpClient::share()->AsyncGetWebsiteContent(base + path, this, kMatchList, "",
                                                QXHttpClient::kJsonAndOwnHeader, header(path));
  engine::Scheduler::once({this, &ActivityWorldCupHelper::StopAllReq}, kPatience);
  return true;
}

bool ActivityWorldCupHelper::AsyncGetRank(int rank, int page) {
  std::string board = rank == kTotalRank ? "/total/top" : "/daily/top";
  return prepare("/player/" + device() + board, "?page=" + std::to_string(page));
}

bool ActivityWorldCupHelper::AsyncGetGoldBall() {
  return prepare("/player/" + device() + "/basic/data");
}

bool ActivityWorldCupHelper::AsyncPostGoldBallRequest() {
  return prepare("/prop/" + device() + "/luck/draw");
}

bool ActivityWorldCupHelper::AsyncPostGuess(int match, int team, int balls) {
  Json::Value bet;
  bet["ballCount"] = balls;
  bet["team"] = team;
  bet["gameId"] = match + 1;
  return prepare("/stake/" + device(), "", bet);
}

void ActivityWorldCupHelper::StopAllReq(float) {
  for (int id = kToken; id <= kBet; ++id) QXHttpClient::share()->AsyncStopReq(this, id);
  LoadDialog::removeLoadLayer();
  PopDialog::say(text::kNoConnection);
  drawInstead();
}

void ActivityWorldCupHelper::CallBackAsyncHttpRes(const std::string& data, const std::string&, int requestId,
                                                  int code) {
  engine::Scheduler::stop({this, &ActivityWorldCupHelper::StopAllReq});
  LoadDialog::removeLoadLayer();
  if (code != 0) {
    PopDialog::say(text::kNoConnection);
    if (requestId == kGoldenBalls) drawInstead();
    return notice::UpdateWorldCupUI.post();
  }
  if (requestId == kToken) return setToken(data);
  Json::Value answer = json::parse(data);
  switch (requestId) {
    case kBasicData:
      score_ = json::number32(answer, "score", static_cast<int32_t>(score_));
      goldBalls_ = std::max(0, json::number32(answer, "goldBallCount", goldBalls_));
      break;
    case kGoldenBalls:
      goldenBallsDrawn(answer);
      break;
    case kMatchList:
      hasMatches_ = answer.isArray();
      matches_.read(answer);
      break;
    case kBet:
      betAnswered(answer);
      break;
    default:
      break;
  }
  notice::UpdateWorldCupUI.post();
}

// The token goes into the header of later requests, where a line break would begin another header.
void ActivityWorldCupHelper::setToken(const std::string& token) {
  constexpr size_t kLongest = 256;
  bool isClean =
      std::all_of(token.begin(), token.end(), [](char letter) { return letter > ' ' && letter < 127; });
  if (token.size() > kLongest || !isClean) return;
  token_ = token;
  AsyncGetGameInfo(kAllMatches);
}

void ActivityWorldCupHelper::goldenBallsDrawn(const Json::Value& answer) {
  constexpr int kWon = 50;
  if (json::number(answer, "code") != kSuccess) return drawInstead();
  goldBalls_ = std::max(0, json::number32(answer, "data", goldBalls_));
  score_ += kWon;
  isDrawing_ = false;
  tell(FootballAnswer{{kGoldenBallPrize, kWon}});
}

void ActivityWorldCupHelper::betAnswered(const Json::Value& answer) {
  bool isPlaced = json::number(answer, "code") == kSuccess;
  PopDialog::say(isPlaced ? kBetPlacedText : kBetFailedText);
  if (isPlaced && answer["data"].isObject()) {
    goldBalls_ = std::max(0, json::number32(answer["data"], "playerBallCount", goldBalls_));
    matches_.addBet(answer["data"]);
  }
  notice::OnResetWorldCupPOP.post();
}
