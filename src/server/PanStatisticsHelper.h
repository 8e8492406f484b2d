#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "core/saved/StateFile.h"
#include "engine/base/Object.h"
#include "net/web/WebclientCallback.h"

// How often something was used, and the score that went with it.
struct PanStatisticsInfo {
  int32_t iType = 0;
  int32_t iCount = 0;
  int64_t iScore = 0;
};

// Counts how the game's rooms and functions are used. The counts stay on the device.
class PanStatisticsHelper : public engine::Object, public WebclientCallback {
 public:
  static PanStatisticsHelper* share();

  static constexpr int kServiceUse = 1503;  // customer service was called

  void comeRoom(int type);
  void leaveRoom(int /*type*/) {}
  void addScore(int type, int score);
  void useFunction(int type, int score);

  // The pages that led the player to a purchase. The payment service gets them as "1_2_3".
  void setMainID(int id) { mainId_ = id; }
  void setSub1ID(int id) { sub1Id_ = id; }
  void setSub2ID(int id) { sub2Id_ = id; }
  std::string getPayEntrance() const;

  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

 private:
  using Counters = std::map<int32_t, PanStatisticsInfo>;

  PanStatisticsHelper();
  void load();
  void save();
  Json::Value state() const;
  void onTimer(float);  // moves the counters to those that wait for an upload
  void onTimer2(float) { save(); }

  int mainId_ = 0;
  int sub1Id_ = 0;
  int sub2Id_ = 0;
  Counters counters_;
  Counters pending_;  // waiting for an upload
  StateFile file_;
};
