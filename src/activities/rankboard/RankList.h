#pragma once

#include <string>
#include <vector>

#include "core/saved/Json.h"
#include "net/web/WebclientCallback.h"
#include "ui/Dialog.h"

// For events that rank their players: the keys in the answers of their web service, and the text that shows a
// player's points.
struct RankKeys {
  const char* place;
  const char* look;  // 100 x sex + head
  const char* points;
  const char* times;
  int text;
};

// A rank board: the players as a web service ranks them, and the player's own place below. There is no such
// service yet, so each board says that nobody is ranked.
class RankList : public Dialog, public WebclientCallback {
 public:
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

 protected:
  // The layout has "Row_Rank" in a list, "Img_Self", "Label_Title" and "Label_None".
  RankList(const std::string& layout, int title, const RankKeys& keys, int request)
      : Dialog(layout), title_(title), keys_(keys), requestId_(request) {}

  void setTitle(int text) { title_ = text; }
  void fill() override;
  void showRanks(const Json::Value& ranks, const Json::Value& own);

 private:
  // `answer` is a JSON object, but may hold anything.
  virtual void answered(const Json::Value& answer) = 0;
  void fillRow(engine::Widget* row, int number);
  void show(engine::Widget* row, const Json::Value& player, int look, const std::string& name);

  int title_;
  RankKeys keys_;
  int requestId_;
  std::vector<Json::Value> ranks_;
};
