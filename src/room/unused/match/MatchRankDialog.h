#pragma once

#include <array>
#include <string>
#include <vector>

#include "net/web/WebclientCallback.h"
#include "progression/ranks/FeatHelper.h"
#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

class ExchangeTelDialog;

// Nothing in the game calls this. It is for the two rank boards of the matches, the day's and the week's: who
// leads, what the places win, and what the player's own place of the last day or week has won him. The rank
// service isn't there yet: the requests are built, but not sent.
class MatchRankDialog : public Dialog, public WebclientCallback, public CLobbyDataSink {
 public:
  static MatchRankDialog* create() { return engine::make<MatchRankDialog>(); }
  MatchRankDialog();

  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

 private:
  // One player on a rank board.
  struct MatchFeatRankInfo {
    int rank = 0;
    int head = 0;  // a hundred more for boys
    int feat = 0;
    std::string name;
  };
  // The rank board of the day or of the week.
  struct Board {
    std::string request;
    bool answered = false;
    std::vector<MatchFeatRankInfo> rows;
    int rank = 0;  // the player's present rank
    int feat = 0;
    int lastRank = 0;  // his rank of the last day or week, which decides his prize
    int lastFeat = 0;
  };

  void fill() override;
  void initRank(int board, const std::string& text);
  void ShowCloseBtn(float);

  void ShowRankBtn(int board);
  void ShowPrizeDialog();
  void ShowRankDialog();
  void showPage(bool prizes);
  void showSelfInfo(int rank, int feat);
  void fillPrizeRow(engine::Widget* row, int number);
  void fillRankRow(engine::Widget* row, int number);

  void getPrize();
  void ordered(int prize);
  void claim();
  void claimed(const RankPrizeAnswer& answer);

  std::array<Board, 2> boards_;
  int board_ = FeatHelper::kDaily;
  engine::Weak<ExchangeTelDialog> tel_;
};
