#pragma once

#include <deque>
#include <set>
#include <string>

#include "core/Notice.h"
#include "net/download/AsynDownloadThread.h"

namespace notice {
inline Notice<const std::string&> DownloadFinish;  // the name of a configuration that has arrived
}  // namespace notice

// Keeps the game's files up to date while it runs: first the configuration and the news, then what is missing
// of the first three stages' fish and backgrounds. Each start of the game does this once.
class AsynDownloadHelper : public AsynDownloadCallback {
 public:
  static AsynDownloadHelper* share();

  // `missingOfStage` lists what a stage lacks (StageFiles::missing).
  using MissingFiles = std::deque<std::string> (*)(int stage);
  void downloadCfg(MissingFiles missingOfStage);
  void downloadCfg_1();  // the configuration alone, once more
  // Pauses the downloads, or resumes them. The file on its way still arrives.
  void stop() { started_ = false; }
  void start();
  bool checkStart() const { return started_; }

  void downloadFinish(const std::string& url, bool ok) override;

  // Whether the game has no such file, neither plain nor scrambled.
  static bool checkUpdate(const std::string& name);
  static void cleanLocalNoticString();  // deletes the news that were fetched
  // Nothing in the game calls this: whether the configuration comes from that address.
  static bool checkCfgpath(const std::string& url);

 private:
  AsynDownloadHelper();
  void nextFile();
  bool nextToll();

  AsynDownloadThread* thread_;
  std::deque<std::string> queue_;
  std::string current_;  // the file on its way; empty when there is none
  bool started_ = true;
  bool configuration_ = false;  // fetching the configuration and the news; each file gets a second try
  std::set<std::string> triedAgain_;
  int failures_ = 0;  // of the stage's files
  MissingFiles missingOfStage_ = nullptr;
  int stage_ = 0;  // the last one that was looked through
};
