#include "shell/ShellPay.h"

#include <vector>

#include "app/bridge/ShellCommands.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "engine/scene/Director.h"
#include "engine/shell/Shell.h"

namespace {
constexpr int kAboveWaiting = 20000;          // z
constexpr int kAboveWaitingPriority = -1200;  // of touches
constexpr int kQuestionText = 2404;
constexpr size_t kGemsField = 2;
}  // namespace

void ShellPay::ask(const std::string& request) {
  std::vector<std::string_view> fields = split(request, ',');
  if (fields.size() <= kGemsField) return;
  ShellPay* question = engine::make<ShellPay>();
  question->order_ =
      request.substr(0, fields[kGemsField].data() + fields[kGemsField].size() - request.data());
  engine::Director::runningScene()->add(question);
}

ShellPay::ShellPay() : Dialog("Pay.json") {
  setInitalZOlder(kAboveWaiting);
  group()->setTouchPriority(kAboveWaitingPriority);
  on("Btn_Take", &ShellPay::take);
  on("Btn_No", &ShellPay::destroy);
  setKeysEnabled(true);
}

void ShellPay::keyPressed(engine::Key key) {
  if (key == engine::Key::Back) destroy();
}

void ShellPay::fill() {
  write(get("Label_Text"), FileString::getStringByID(kQuestionText));
}

void ShellPay::take() {
  isTaken_ = true;
  destroy();
}

void ShellPay::destroy() {
  answer();
  Dialog::destroy();
}

// Answers also when the whole screen goes: without an answer the game would go on waiting.
void ShellPay::leave() {
  answer();
  Dialog::leave();
}

void ShellPay::answer() {
  if (isAnswered_) return;
  isAnswered_ = true;
  engine::Shell::callBack(isTaken_ ? ShellAnswer::Paid : ShellAnswer::NotPaid, order_);
}
