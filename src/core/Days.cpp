#include "core/Days.h"

#include <algorithm>
#include <map>
#include <vector>

#include "core/saved/SavedFiles.h"

namespace {

// On which days the game was played, by whichever clock counted then. Once a clock was put back, or another
// one counts, they come again.
class Diary {
 public:
  static Diary& share() {
    static auto* diary = new Diary;
    return *diary;
  }

  void turnTo(int64_t day) {
    if (day == today_) return;
    if (today_ != 0 && !wasPlayed(today_)) days_.push_back(today_);
    if (std::ssize(days_) > kPages) days_.erase(days_.begin());
    today_ = static_cast<int32_t>(day);
    file_.save();
  }
  bool wasPlayed(int64_t day) const { return std::find(days_.begin(), days_.end(), day) != days_.end(); }

  // Up to this day the file's gifts may have been taken, though it says otherwise now.
  int64_t takenUpTo(const std::string& file) const {
    auto entry = takenUpTo_.find(file);
    return entry == takenUpTo_.end() ? 0 : entry->second;
  }
  // A clock that was years ahead is forgotten as soon as the days of that time are.
  void noteTaken(const std::string& file, int64_t day) {
    day = std::min<int64_t>(day, today_ + kPages);
    if (day <= takenUpTo(file)) return;
    takenUpTo_[file] = day;
    file_.save();
  }

 private:
  static constexpr int kPages = 62;  // two months

  Diary() : file_(saved::kDays, [this] { return state(); }) {
    Json::Value saved = file_.load();
    today_ = json::number32(saved, "today");
    for (const Json::Value& day : json::list(saved, "played")) days_.push_back(json::number32(day, "i"));
    for (const Json::Value& entry : json::list(saved, "taken"))
      takenUpTo_[json::text(entry, "file")] = json::number(entry, "day");
  }
  Json::Value state() const {
    Json::Value state;
    state["today"] = today_;
    state["played"] = json::row(days_);
    for (const auto& [file, day] : takenUpTo_) {
      Json::Value& entry = state["taken"].append({});
      entry["file"] = file;
      entry["day"] = Json::Int64{day};
    }
    return state;
  }

  int32_t today_ = 0;
  std::vector<int32_t> days_;
  std::map<std::string, int64_t> takenUpTo_;
  StateFile file_;
};

void turnToToday() {
  Diary::share().turnTo(DateHelper::DayNumber(Days::now()));
}

}  // namespace

int32_t Days::now() {
  uint32_t time = DateHelper::GetWebTime();
  return time != 0 ? static_cast<int32_t>(time) : DateHelper::GetSystemSecond();
}

void Days::noteSetBack(int64_t from, const StateFile& file) {
  turnToToday();
  Diary::share().noteTaken(file.name(), DateHelper::DayNumber(from));
}

bool Days::isRepeated(int64_t now, const StateFile& file) {
  turnToToday();
  int64_t day = DateHelper::DayNumber(now);
  return day <= Diary::share().takenUpTo(file.name()) && Diary::share().wasPlayed(day);
}

bool Days::isOver(std::string& last, int64_t now, StateFile& file) {
  int64_t day = DateHelper::StrToTime(last);
  bool ahead = now != 0 && day > now;
  bool over = isOver(day, now, file);
  if (ahead) last = DateHelper::FormatToDay(day);
  return over;
}

bool Days::hasBegun(std::string& last, int64_t now, StateFile& file) {
  int64_t day = DateHelper::StrToTime(last);
  bool begun = hasBegun(day, now, file);
  if (now != 0) last = DateHelper::FormatToDay(day);
  return begun;
}
