#pragma once

#include <deque>
#include <optional>
#include <string>

#include "app/bridge/ShellCommands.h"
#include "core/texts/TextTools.h"
#include "engine/base/Text.h"
#include "engine/shell/Shell.h"

// A phone's shop that notes what the game asks for. The test answers, when and how it likes.
class Shop {
 public:
  Shop() {
    engine::Shell::connect(
        [this](int command, const std::string& text) {
          if (command == ShellCommand::Pay) asked.push_back(text);
        },
        [this](int command, const std::string&) -> std::optional<std::string> {
          if (command != ShellCommand::OrderNumber) return std::nullopt;
          return number ? *number : engine::format("order%d", ++orders_);
        });
  }
  ~Shop() { engine::Shell::connect({}, {}); }

  // "door,order,gems" of a request.
  static std::string answerTo(const std::string& request) { return request.substr(0, request.rfind(',')); }
  static void say(int answer, const std::string& text) { engine::Shell::callBack(answer, text); }
  void payLast() { say(ShellAnswer::Paid, answerTo(asked.back())); }

  std::deque<std::string> asked;
  std::optional<std::string> number;  // given for every order; without it the phone counts

 private:
  int orders_ = 0;
};
