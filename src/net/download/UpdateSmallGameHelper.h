#pragma once

#include <set>
#include <string>
#include <vector>

#include "core/Notice.h"
#include "net/download/AsynDownloadThread.h"

namespace notice {
inline Notice<int> SmallGameDownLoadProgress;  // per cent
inline Notice<> SmallGameDownLoadFinish;
inline Notice<> SmallGameDownLoadFailed;
}  // namespace notice

// Makes a mini-game's files complete before it opens. The download server has a list of them for each game;
// what is missing here or differs is fetched, one file after another. A mini-game that is complete isn't
// checked again in the same run; one without a list counts as complete.
class UpdateSmallGameHelper : public AsynDownloadCallback {
 public:
  static UpdateSmallGameHelper* share();

  // For a game that needs nothing, SmallGameDownLoadFinish is posted inside this call.
  void check(int game);
  // Checks all games, one after the other.
  void autoStart();
  // Call it when nobody waits any more: the file on its way still arrives, but nothing follows it.
  void stop();

  void downloadFinish(const std::string& url, bool ok) override;

 private:
  UpdateSmallGameHelper();
  std::string checkFile() const;
  void compareFiles();
  void startDownload();
  void finish();

  AsynDownloadThread* thread_;
  int game_ = 0;
  bool goesOn_ = false;  // with the next game
  bool stopped_ = true;
  std::set<int> complete_;
  std::vector<std::string> missing_;  // paths on the server
  size_t fetched_ = 0;                // of these
  int failures_ = 0;                  // in a row
};
