#include "engine/shell/Shell.h"

#include <mutex>
#include <utility>
#include <vector>

namespace engine {
namespace {

struct Ends {
  std::mutex guard;
  Shell::Send send;
  Shell::Ask ask;
  Shell::Ask listener;
  std::vector<std::pair<int, std::string>> early;  // said before there was a listener
};

Ends& ends() {
  static auto* both = new Ends;
  return *both;
}

// A copy to call without the lock: either end may call the other from inside a call.
template <class Function>
Function taken(Function& function) {
  std::lock_guard lock(ends().guard);
  return function;
}

}  // namespace

void Shell::connect(Send send, Ask ask) {
  std::lock_guard lock(ends().guard);
  ends().send = std::move(send);
  ends().ask = std::move(ask);
}

void Shell::send(int number, const std::string& text) {
  if (Send send = taken(ends().send)) send(number, text);
}

std::optional<std::string> Shell::ask(int number, const std::string& text) {
  Ask ask = taken(ends().ask);
  return ask ? ask(number, text) : std::nullopt;
}

void Shell::listen(Ask listener) {
  std::vector<std::pair<int, std::string>> early;
  {
    std::lock_guard lock(ends().guard);
    ends().listener = listener;
    if (listener) early.swap(ends().early);
  }
  for (const auto& [number, text] : early) listener(number, text);
}

std::optional<std::string> Shell::callBack(int number, const std::string& text) {
  Ask listener;
  {
    std::lock_guard lock(ends().guard);
    listener = ends().listener;
    if (!listener) ends().early.emplace_back(number, text);
  }
  return listener ? listener(number, text) : std::nullopt;
}

}  // namespace engine
