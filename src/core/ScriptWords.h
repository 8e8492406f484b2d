#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace engine {
class Node;
}

// The values after a word in a script: `give gold 500`, `open HonorDialog 3`.
class ScriptValues {
 public:
  explicit ScriptValues(const std::string& text);

  size_t count() const { return words_.size(); }
  // 0, or an empty text, when the script has no such value.
  int64_t number(size_t place) const;
  std::string text(size_t place) const { return place < words_.size() ? words_[place] : std::string(); }

 private:
  std::vector<std::string> words_;
};

// The words by which scripts bring about what would take long play, money or luck, and open what is hard to
// reach. Each feature registers its own where it registers its requests:
//
//   ScriptWords::give("raffle", [](const ScriptValues& values) {
//     RaffleHelper::share()->addTickets(values.number(0));
//   });
//   ScriptWords::open<RaffleDialog>("RaffleDialog");
//   ScriptWords::open("HonorDialog", [](const ScriptValues& values) {
//     HonorDialog* dialog = HonorDialog::create();
//     dialog->setTitle(values.number(0));
//     return dialog;
//   });
class ScriptWords {
 public:
  using Give = std::function<void(const ScriptValues&)>;
  // Returns a new node, which is added to the open screen unless it has a parent already.
  using Open = std::function<engine::Node*(const ScriptValues&)>;

  // A word that exists already is refused: one line in the log, and the first one stays.
  static void give(const std::string& name, const Give& give);
  static void open(const std::string& name, const Open& open);
  // For a class that needs no values.
  template <class T>
  static void open(const std::string& name) {
    open(name, [](const ScriptValues&) -> engine::Node* { return T::create(); });
  }

  // False when nobody knows the word.
  static bool doGive(const std::string& name, const ScriptValues& values);
  static engine::Node* doOpen(const std::string& name, const ScriptValues& values);
};
