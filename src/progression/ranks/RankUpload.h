#pragma once

#include <functional>
#include <string>

#include "engine/base/Object.h"
#include "net/web/WebclientCallback.h"

// The boards of the rank service.
enum class RankBoard { kFeat = 1, kMedal = 2, kFirecrackers = 3 };

// The request that would tell the rank service the player's points. Empty when the device has no name.
std::string rankUpload(RankBoard board, const std::string& device, int points);

// Tells a board the player's points, again and again until the service has answered. The request is only
// made, not sent: there is no such service yet.
class RankUpload : public engine::Object, public WebclientCallback {
 public:
  RankUpload(RankBoard board, std::function<int()> points, std::function<void()> answered)
      : board_(board), points_(std::move(points)), answered_(std::move(answered)) {}

  void start();
  void onTimer(float);
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

 private:
  RankBoard board_;
  std::function<int()> points_;
  std::function<void()> answered_;
  std::string request_;
};
