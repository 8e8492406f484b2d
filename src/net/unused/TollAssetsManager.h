#pragma once

#include <string>
#include <vector>

// Gets the progress of a stage's files.
class DownloadCallback {
 public:
  virtual ~DownloadCallback() = default;
  virtual void onProgress(int files, int index, int percent, const std::string& name) = 0;
  virtual void onFile(const std::string& name, bool ok) = 0;
};

// Nothing in the game calls this. It is for the files that a stage lacks: it fetches one for each call, and
// tells how far each one is. A call waits for its file, so the owner makes it on a thread of his own.
class TollAssetsManager {
 public:
  static TollAssetsManager* create(const std::vector<std::string>& sheets,
                                   const std::vector<std::string>& animations,
                                   const std::vector<std::string>& backgrounds, DownloadCallback* callback);
  static TollAssetsManager* share() { return m_pManager; }
  static void purge();

  bool CheckNeedUpdate() const { return !files_.empty(); }
  void Update();
  void UpdateNext();
  void reload();  // forgets what has arrived, and begins anew

 private:
  TollAssetsManager(const std::vector<std::string>& sheets, const std::vector<std::string>& animations,
                    const std::vector<std::string>& backgrounds, DownloadCallback* callback);
  void want(const std::string& name);

  static TollAssetsManager* m_pManager;

  std::vector<std::string> files_;
  size_t next_ = 0;
  DownloadCallback* callback_;
};
