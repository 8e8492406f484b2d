#include "shell/ShellShare.h"

#include "app/bridge/JniSink.h"
#include "engine/scene/Director.h"
#include "engine/shell/Shell.h"
#include "engine/ui/TextLabel.h"

namespace {
constexpr int kAboveAllDialogs = 20000;  // z
constexpr const char* kYes = "1";
constexpr const char* kNo = "0";
}  // namespace

void ShellShare::ask(int command, const std::string& picture) {
  ShellShare* question = engine::make<ShellShare>();
  question->command_ = command;
  question->picture_ = picture;
  engine::Director::runningScene()->add(question);
}

ShellShare::ShellShare() : Dialog("Share.json") {
  setInitalZOlder(kAboveAllDialogs);
  on("Btn_Share", &ShellShare::share);
}

void ShellShare::fill() {
  JniSink::share()->CopyText(get<engine::TextLabel>("Label_Text")->text());
  if (!picture_.empty()) showPicture(get("Img_Picture"), picture_);
}

void ShellShare::share() {
  isShared_ = true;
  destroy();
}

void ShellShare::destroy() {
  if (!isClosing()) engine::Shell::callBack(command_, isShared_ ? kYes : kNo);
  Dialog::destroy();
}
