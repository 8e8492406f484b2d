#pragma once

#include <functional>
#include <optional>
#include <string>

namespace engine {

// The phone (or the desktop in its place) around the game: the game sends it a number and a text, or asks
// with them for a text. It calls back with a number and a text, from any thread, and may do so inside the
// game's own call.
class Shell {
 public:
  using Send = std::function<void(int number, const std::string& text)>;
  using Ask = std::function<std::optional<std::string>(int number, const std::string& text)>;

  // The shell's end; without one, commands do nothing and questions get no answer.
  static void connect(Send send, Ask ask);
  static void send(int number, const std::string& text);
  static std::optional<std::string> ask(int number, const std::string& text);

  // The game's end: takes what the shell calls back with, and may give a text at once. What the shell says
  // before there is a listener waits for it, and gets no text.
  static void listen(Ask listener);
  static std::optional<std::string> callBack(int number, const std::string& text);
};

}  // namespace engine
