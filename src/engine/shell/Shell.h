#pragma once

#include <functional>
#include <optional>
#include <string>

namespace engine {

// The phone (or the desktop in its place) around the game: the game sends it commands, or asks it questions,
// which it answers with a text. Each command or question is a number and a text. The shell calls back in the
// same form, from any thread, and may do so inside the game's own call.
class Shell {
 public:
  using Send = std::function<void(int number, const std::string& text)>;
  using Ask = std::function<std::optional<std::string>(int number, const std::string& text)>;

  // The shell's end; without one, commands do nothing and questions get no answer.
  static void connect(Send send, Ask ask);
  static void send(int number, const std::string& text);
  static std::optional<std::string> ask(int number, const std::string& text);

  // The game's end: the listener gets what the shell calls back with, and may return a text at once. Calls
  // that come before there is a listener wait for it; they get no text.
  static void listen(Ask listener);
  static std::optional<std::string> callBack(int number, const std::string& text);
};

}  // namespace engine
