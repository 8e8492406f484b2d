#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <string>

#include "core/CThread.h"
#include "engine/base/Busy.h"
#include "engine/base/Object.h"

// Gets the results of its downloads.
class AsynDownloadCallback {
 public:
  virtual ~AsynDownloadCallback() = default;
  // On the main thread, once for each file.
  virtual void downloadFinish(const std::string& url, bool ok) = 0;
};

// Fetches files from the game's download server, one after another, on a thread of its own. They are stored
// in a folder that is searched before the game's own. A file that can't be fetched whole leaves the old one
// as it is.
class AsynDownloadThread : public CThread, public engine::Object {
 public:
  // The callback must outlive the thread.
  explicit AsynDownloadThread(AsynDownloadCallback* callback);

  // `name` is the path on the server; the file is stored under what follows the last "/".
  void downloadUrl(const std::string& name);

  // Fetches one file and waits for it; `progress` gets the percentage. Returns whether all of it came.
  static bool download(const std::string& name, const std::function<void(int)>& progress = {});

  static std::string urlOf(const std::string& name);
  static std::string getUpdatePath();  // ends with "/"
  // Empty when the path names no file.
  static std::string getFileName(std::string path);

 private:
  struct File {
    std::string name;
    std::unique_ptr<engine::Busy> busy;
    bool ok = false;
  };

  void Run() override;
  void finish(float);

  AsynDownloadCallback* callback_;
  std::mutex guard_;  // of these two
  std::deque<File> wanted_;
  std::deque<File> finished_;
  std::condition_variable somethingWanted_;
};
