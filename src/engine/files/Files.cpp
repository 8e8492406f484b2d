#include "engine/files/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <future>
#include <map>
#include <mutex>
#include <set>
#include <unordered_map>
#include <utility>

#include "engine/base/Log.h"
#include "engine/files/Package.h"
#include "engine/files/WholeFiles.h"

namespace engine {
namespace {

namespace fs = std::filesystem;
using SteadyClock = std::chrono::steady_clock;

constexpr auto kLongestWait = std::chrono::seconds(1);
constexpr const char* kStoredEnding = ".xbtq";
constexpr const char* kClaim = "playing";  // locked while a game uses the folder
constexpr mode_t kOwnerOnlyFolder = 0700;

// Worker threads read and write files too.
std::recursive_mutex guard;

struct State {
  std::string root = "./";
  std::string writable;
  std::vector<std::string> searched;
  std::unordered_map<std::string, std::string> found;  // what fullPath() has returned

  std::map<std::string, std::function<std::string()>> due;
  SteadyClock::time_point dueSince;
  WholeFiles::Texts saving;  // on their way to the disk
  std::future<std::vector<std::string>> writer;

  std::set<std::string> unsaved;
  std::set<std::string> untouchable;  // files that can be neither used nor put aside
  std::vector<std::string> keptAside;
};

State& state() {
  static auto* all = new State;
  return *all;
}

std::string asFolder(std::string path) {
  if (!path.ends_with('/')) path += '/';
  return path;
}

bool isFullPath(const std::string& name) {
  return name.starts_with('/') || Package::holds(name);
}

std::string inWritable(const std::string& path) {
  return isFullPath(path) ? path : state().writable + path;
}

// Whether this is one of the files in which the game keeps what the player owns.
bool isPlayers(const std::string& path) {
  const std::string& folder = state().writable;
  return !folder.empty() && path.starts_with(folder) && path.find('/', folder.size()) == std::string::npos;
}

bool isThere(const std::string& path) {
  if (Package::holds(path)) return Package::has(path);
  return state().due.contains(path) || state().saving.contains(path) || WholeFiles::isThere(path);
}

// The first hit in the search folders; the name itself when there is none.
std::string search(const std::string& name) {
  for (const std::string& folder : state().searched) {
    std::string path = asFolder(isFullPath(folder) ? folder : state().root + folder) + name;
    if (isThere(path + kStoredEnding)) return path + kStoredEnding;
    if (isThere(path)) return path;
  }
  return name;
}

// Call it when a file has come or gone: fullPath() then searches again for all names that may mean this file.
// They are the ends of its path; looking for them among all names would be too slow for each saving.
void searchAnew(const std::string& path) {
  for (size_t slash = path.find('/'); slash != std::string::npos; slash = path.find('/', slash + 1)) {
    std::string name = path.substr(slash + 1);
    state().found.erase(name);
    if (name.ends_with(kStoredEnding))
      state().found.erase(name.substr(0, name.size() - std::strlen(kStoredEnding)));
  }
}

// Call it when the background writer is done: what it could not write is due again.
void takeIn(const std::vector<std::string>& failed) {
  WholeFiles::Texts texts = std::exchange(state().saving, {});
  for (const auto& [path, text] : texts) state().unsaved.erase(path);
  for (const std::string& path : failed) {
    state().unsaved.insert(path);
    state().due.try_emplace(path, [text = texts[path]] { return text; });
  }
}

// Only one thread at a time may write the player's files.
void waitForWriter() {
  if (state().writer.valid()) takeIn(state().writer.get());
}

// The same, but only if that file is being written.
void waitForWriter(const std::string& path) {
  if (state().saving.contains(path)) waitForWriter();
}

// The first free one of NAME.damaged, NAME.damaged-2, ...
std::string freeName(const std::string& path, const std::string& ending) {
  std::string name = path + ending;
  std::error_code none;  // in a folder that isn't ours every name counts as free
  for (int number = 2; fs::exists(fs::symlink_status(name, none)); ++number)
    name = path + ending + "-" + std::to_string(number);
  return name;
}

bool putAside(const std::string& path, const std::string& ending) {
  std::string name = freeName(path, ending);
  if (std::rename(path.c_str(), name.c_str()) == 0) {
    Log::warning("%s can't be used; it is kept as %s", path.c_str(), name.c_str());
    state().keptAside.push_back(name);
    return true;
  }
  WholeFiles::warnAbout("can't put aside", path);
  state().untouchable.insert(path);
  return false;
}

// Turns what is due into texts in `saving`. They stay there until takeIn().
void collect() {
  for (auto entry = state().due.begin(); entry != state().due.end(); entry = state().due.erase(entry))
    state().saving[entry->first] = entry->second();
  for (const auto& [path, text] : state().saving) {
    for (const std::string& folder : WholeFiles::foldersInTheWay(path))
      if (!putAside(folder, ".unreadable")) state().untouchable.insert(path);
  }
  std::erase_if(state().saving, [](const auto& entry) {
    if (!state().untouchable.contains(entry.first)) return false;
    state().unsaved.insert(entry.first);
    return true;
  });
  state().dueSince = SteadyClock::now();
}

// Whether the file may be written, once the background is done with it.
bool mayTouch(const std::string& path) {
  std::lock_guard lock(guard);
  waitForWriter(path);
  return !state().untouchable.contains(path);
}

// Writes the file if it is due, for whoever needs it on the disk.
bool saveNow(const std::string& path) {
  waitForWriter(path);
  auto entry = state().due.find(path);
  return entry == state().due.end() || Files::write(path, entry->second());
}

// False when another game plays in the writable folder. Otherwise `file` keeps others out until it is closed,
// or this game ends, however it ends.
bool claim(int& file) {
  file = WholeFiles::open(state().writable + kClaim, 0);
  return file < 0 || ::flock(file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

}  // namespace

void Files::setRoot(const std::string& folder) {
  std::lock_guard lock(guard);
  state().found.clear();
  // Absolute, so that fullPath() never returns the bare name of a file that it has found.
  state().root = asFolder(Package::holds(folder) ? folder : fs::absolute(folder).lexically_normal().string());
}

const std::string& Files::root() {
  return state().root;
}

void Files::setWritablePath(const std::string& folder) {
  std::lock_guard lock(guard);
  flush();
  state().writable = asFolder(fs::absolute(folder).lexically_normal().string());
  makeFolder(state().writable);
  int file;
  // While another game runs in the folder, an unfinished transaction is that game's.
  if (claim(file)) WholeFiles::finishTurn(state().writable);
  if (file >= 0) ::close(file);
}

const std::string& Files::writablePath() {
  return state().writable;
}

std::vector<std::string> Files::searchPaths() {
  std::lock_guard lock(guard);
  return state().searched;
}

void Files::setSearchPaths(std::vector<std::string> folders) {
  std::lock_guard lock(guard);
  state().found.clear();
  state().searched = std::move(folders);
}

void Files::addSearchPath(const std::string& folder) {
  std::lock_guard lock(guard);
  state().found.clear();
  state().searched.push_back(folder);
}

std::string Files::fullPath(const std::string& name) {
  if (name.empty() || isFullPath(name)) return name;
  std::lock_guard lock(guard);
  auto [known, isNew] = state().found.try_emplace(name);
  if (isNew) known->second = search(name);
  return known->second;
}

bool Files::exists(const std::string& name) {
  std::lock_guard lock(guard);
  std::string path = fullPath(name);
  return isFullPath(path) && isThere(path);
}

std::string Files::read(const std::string& name) {
  std::string path;
  {
    std::lock_guard lock(guard);
    path = fullPath(name);
    if (auto entry = state().due.find(path); entry != state().due.end()) return entry->second();
    if (auto entry = state().saving.find(path); entry != state().saving.end()) return entry->second;
  }
  // Read without the lock, so that other threads don't have to wait.
  if (Package::holds(path)) return Package::read(path);
  std::string bytes;
  if (!isFullPath(path) || WholeFiles::read(path, bytes) != WholeFiles::Outcome::Failed) return bytes;
  std::lock_guard lock(guard);
  if (isPlayers(path)) putAside(path, ".unreadable");
  return {};
}

bool Files::write(const std::string& name, const std::string& bytes) {
  std::string path = inWritable(name);
  bool written = false;
  if (mayTouch(path)) {
    // Writing to the disk takes time; meanwhile other threads may read.
    static std::mutex oneWriter;
    std::lock_guard lock(oneWriter);
    written = WholeFiles::write({{path, bytes}}, path.starts_with(writablePath())).empty();
  }
  std::lock_guard lock(guard);
  if (written) {
    state().unsaved.erase(path);
    state().due.erase(path);
    searchAnew(path);
  } else if (isPlayers(path)) {
    state().unsaved.insert(path);
  }
  return written;
}

bool Files::append(const std::string& name, const std::string& bytes) {
  std::lock_guard lock(guard);
  std::string path = inWritable(name);
  if (!saveNow(path)) return false;
  int file = WholeFiles::open(path, O_APPEND);
  bool done = file >= 0 && WholeFiles::put(file, bytes);
  if (!done) WholeFiles::warnAbout("can't write", path);
  if (file >= 0) done = ::close(file) == 0 && done;
  searchAnew(path);
  return done;
}

bool Files::rename(const std::string& from, const std::string& to) {
  std::lock_guard lock(guard);
  std::string source = inWritable(from);
  std::string target = inWritable(to);
  waitForWriter(target);
  if (!saveNow(source) || std::rename(source.c_str(), target.c_str()) != 0) return false;
  state().due.erase(target);
  searchAnew(source);
  searchAnew(target);
  return true;
}

bool Files::remove(const std::string& name) {
  std::lock_guard lock(guard);
  std::string path = inWritable(name);
  waitForWriter(path);
  bool wasDue = state().due.erase(path) > 0;
  searchAnew(path);
  return ::unlink(path.c_str()) == 0 || (wasDue && errno == ENOENT);
}

bool Files::makeFolder(const std::string& name) {
  std::lock_guard lock(guard);
  std::string path = asFolder(inWritable(name));
  for (size_t end = path.find('/', 1); end != std::string::npos; end = path.find('/', end + 1)) {
    std::string part = path.substr(0, end);
    if (::mkdir(part.c_str(), kOwnerOnlyFolder) != 0 && errno != EEXIST) {
      WholeFiles::warnAbout("can't make folder", path);
      return false;
    }
  }
  std::error_code hidden;
  return fs::is_directory(path, hidden);
}

void Files::writeLater(const std::string& name, std::function<std::string()> make) {
  std::lock_guard lock(guard);
  if (state().due.empty()) state().dueSince = SteadyClock::now();
  std::string path = inWritable(name);
  if (!state().due.contains(path)) searchAnew(path);
  state().due[path] = std::move(make);
}

void Files::saveDue() {
  std::lock_guard lock(guard);
  if (state().writer.valid()) {
    if (state().writer.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
    waitForWriter();
  }
  if (state().due.empty() || SteadyClock::now() - state().dueSince < kLongestWait) return;
  collect();
  if (state().saving.empty()) return;
  state().writer =
      std::async(std::launch::async, [texts = state().saving] { return WholeFiles::write(texts, true); });
}

void Files::startSaving() {
  std::lock_guard lock(guard);
  state().dueSince = SteadyClock::now() - kLongestWait;
  saveDue();
}

bool Files::flush() {
  std::lock_guard lock(guard);
  waitForWriter();
  collect();
  takeIn(WholeFiles::write(state().saving, true));
  return state().unsaved.empty();
}

void Files::keepAside(const std::string& name) {
  std::lock_guard lock(guard);
  std::string path = inWritable(name);
  saveNow(path);
  putAside(path, ".damaged");
}

std::vector<std::string> Files::keptAside() {
  std::lock_guard lock(guard);
  return state().keptAside;
}

std::vector<std::string> Files::unsaved() {
  std::lock_guard lock(guard);
  return {state().unsaved.begin(), state().unsaved.end()};
}

bool Files::claimWritablePath() {
  int file;
  return claim(file);
}

}  // namespace engine
