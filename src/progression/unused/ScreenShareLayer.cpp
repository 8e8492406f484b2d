#include "progression/unused/ScreenShareLayer.h"

#include <algorithm>

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/draw/Picture.h"
#include "engine/files/Files.h"
#include "engine/ui/ImageView.h"
#include "progression/sharing/SharePrize.h"
#include "ui/PopDialog.h"

using namespace engine;

ScreenShareLayer::ScreenShareLayer() : Dialog("ScreenShare.json") {
  on("Btn_WeiBo", &ScreenShareLayer::shareWithFriend);
  on("Btn_WeiXin", &ScreenShareLayer::shareWithAll);
}

std::string ScreenShareLayer::picturePath() {
  return Files::writablePath() + "share_screen.jpg";
}

void ScreenShareLayer::leave() {
  JniSink::share()->destoryJniRes(this);
  Dialog::leave();
  // The next screenshot is another picture under the same name.
  Pictures::dropTexture(picturePath());
}

void ScreenShareLayer::AddScreenShareImg() {
  if (!Files::exists(picturePath())) return;
  for (const char* name : {"Image_3", "Image_4", "Image_5"}) {
    Widget* holder = get(name);
    ImageView* picture = ImageView::create(picturePath());
    Size room = holder->size();
    Size size = picture->size();
    picture->setScale(std::min(room.width / size.width, room.height / size.height));
    holder->add(picture);
  }
}

void ScreenShareLayer::shareWithFriend() {
  JniSink::share()->TencentWeiXinShareFriend({this, &ScreenShareLayer::jniCallback}, picturePath());
}

void ScreenShareLayer::shareWithAll() {
  JniSink::share()->TencentWeiXinShare({this, &ScreenShareLayer::jniCallback}, picturePath());
}

void ScreenShareLayer::jniCallback(int command, const std::string& text) {
  if (command != ShellCommand::ShareWithFriend && command != ShellCommand::Share) return;
  PopDialog::createSimpleMsg(
      FileString::getStringByID(text == SharePrize::kShared ? text::kThanksForSharing : text::kNotShared));
}
