#include "net/unused/TollAssetsManager.h"

#include "engine/files/Files.h"
#include "net/download/AsynDownloadHelper.h"

TollAssetsManager* TollAssetsManager::m_pManager = nullptr;

namespace {

std::string withEnding(const std::string& name, const char* ending) {
  return name.substr(0, name.find('.')) + '.' + ending;
}

}  // namespace

TollAssetsManager* TollAssetsManager::create(const std::vector<std::string>& sheets,
                                             const std::vector<std::string>& animations,
                                             const std::vector<std::string>& backgrounds,
                                             DownloadCallback* callback) {
  if (!m_pManager) m_pManager = new TollAssetsManager(sheets, animations, backgrounds, callback);
  return m_pManager;
}

void TollAssetsManager::purge() {
  delete m_pManager;
  m_pManager = nullptr;
}

TollAssetsManager::TollAssetsManager(const std::vector<std::string>& sheets,
                                     const std::vector<std::string>& animations,
                                     const std::vector<std::string>& backgrounds, DownloadCallback* callback)
    : callback_(callback) {
  for (const std::string& name : sheets) {
    want(withEnding(name, "plist"));
    want(withEnding(name, "png.xbtq"));
  }
  for (const std::string& name : backgrounds) {
    if (!engine::Files::exists(name)) want(withEnding(name, "jpg.xbtq"));
  }
  for (const std::string& name : animations) want(withEnding(name, "plist"));
}

void TollAssetsManager::want(const std::string& name) {
  if (AsynDownloadHelper::checkUpdate(name)) files_.push_back(name);
}

void TollAssetsManager::Update() {
  engine::Files::makeFolder(AsynDownloadThread::getUpdatePath());
  next_ = 0;
}

void TollAssetsManager::UpdateNext() {
  if (next_ >= files_.size()) return;
  std::string name = files_[next_];
  auto tell = [&](int percent) {
    callback_->onProgress(static_cast<int>(files_.size()), static_cast<int>(next_), percent, name);
  };
  callback_->onFile(name, AsynDownloadThread::download(name, tell));
  ++next_;
}

void TollAssetsManager::reload() {
  std::erase_if(files_, [](const std::string& name) { return !AsynDownloadHelper::checkUpdate(name); });
  Update();
}
