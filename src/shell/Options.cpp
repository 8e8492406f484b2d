#include "shell/Options.h"

#include <pwd.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <ctime>

const char* const Options::kHelp =
    R"(Tidewick, a fish-shooting game. Options:
  --size 1136x640               the window's size; a small screen makes it smaller
  --country TH                  where a new player comes from, which decides his language
  --data DIR                    where your game is kept; else in ~/.local/share/tidewick/
  --script FILE                 plays the lines of a file; tests/README.md explains them
  --headless                    without a window, for scripts
  --seed 1                      the same luck each time
  --date "2026-03-02 10:00:00"  when it begins, in UTC; a script's clock runs with its game
  --texts DIR                   writes down how the texts of a script's pictures fit
  --help                        this)";

namespace {

std::optional<int64_t> parseDate(const std::string& text) {
  std::tm date{};
  const char* end = strptime(text.c_str(), "%Y-%m-%d %H:%M:%S", &date);
  if (!end || *end != '\0') return std::nullopt;
  return timegm(&date);
}

std::optional<int64_t> parseNumber(const std::string& text) {
  char* end = nullptr;
  long long value = std::strtoll(text.c_str(), &end, 10);
  if (text.empty() || *end != '\0') return std::nullopt;
  return value;
}

std::string homeFolder() {
  const char* data = std::getenv("XDG_DATA_HOME");
  if (data && *data) return std::string(data) + "/tidewick/";
  const char* home = std::getenv("HOME");
  const passwd* user = home && *home ? nullptr : getpwuid(getuid());
  return std::string(user ? user->pw_dir : home ? home : ".") + "/.local/share/tidewick/";
}

}  // namespace

bool Options::isHelpWanted(int count, char** arguments) {
  return std::any_of(arguments, arguments + count, [](const std::string& each) { return each == "--help"; });
}

std::optional<Options> Options::parse(int count, char** arguments) {
  Options options;
  options.data = homeFolder();
  for (int i = 1; i < count; ++i) {
    std::string name = arguments[i];
    if (name == "--headless") {
      options.headless = true;
      continue;
    }
    std::string value = i + 1 < count ? arguments[++i] : "";
    bool good = !value.empty();
    if (name == "--script") {
      options.script = value;
    } else if (name == "--data") {
      options.data = value;
    } else if (name == "--country") {
      options.country = value;
      good = value.size() == 2;
    } else if (name == "--texts") {
      options.texts = value;
    } else if (name == "--seed") {
      good = (options.seed = parseNumber(value)).has_value();
    } else if (name == "--date") {
      good = (options.date = parseDate(value)).has_value();
    } else if (name == "--size") {
      good = std::sscanf(value.c_str(), "%dx%d", &options.width, &options.height) == 2 && options.width > 0 &&
             options.height > 0;
    } else {
      good = false;
    }
    if (good) continue;
    std::fprintf(stderr, "can't understand %s %s\n%s\n", name.c_str(), value.c_str(), kHelp);
    return std::nullopt;
  }
  // A script plays alike on every machine.
  if (options.country.empty() && !options.script.empty()) options.country = "US";
  return options;
}
