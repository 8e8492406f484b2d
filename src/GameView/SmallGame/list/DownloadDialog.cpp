#include "GameView/SmallGame/list/DownloadDialog.h"

#include "GameView/SmallGame/list/Games.h"
#include "core/Editions.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/animation/Timelines.h"
#include "engine/ui/LoadingBar.h"
#include "net/download/UpdateSmallGameHelper.h"
#include "store/IDFAHelper.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr const char* kLayout = "GameLoadLayer.json";
constexpr const char* kTimeline = "Animation0";
constexpr int kGameZ = 300;

}  // namespace

DownloadDialog::DownloadDialog() : StudioLayer(kLayout) {
  notice::SmallGameDownLoadProgress.listen({this, &DownloadDialog::progressed});
  notice::SmallGameDownLoadFinish.listen({this, &DownloadDialog::finished});
  notice::SmallGameDownLoadFailed.listen({this, &DownloadDialog::failed});
}

void DownloadDialog::fill() {
  setBlock(true);  // so that one press opens only one game
  setKeysEnabled(true);
  SoundHelper::sharedEngine()->stopAllEffects();
  SoundHelper::sharedEngine()->stopBackMusic();
  showTitle();
  Timelines::play(kLayout, kTimeline);
  UpdateSmallGameHelper::share()->stop();
  UpdateSmallGameHelper::share()->check(game_);
}

// Some editions have a title of their own.
void DownloadDialog::showTitle() {
  if (IDFAHelper::share()->getIsQuorvel()) {
    showPicture(get("Image_1"), "Img_GameLoadLayer_LOGO_2.png");
  } else if (FileString::getChannelByFile() == edition::kPartner) {
    showPicture(get("Image_1"), "Img_GameLoadLayer_LOGO_9.png");
  }
}

void DownloadDialog::leave() {
  UpdateSmallGameHelper::share()->stop();
  Timelines::stop(kLayout, kTimeline);
  if (!opened_) SoundHelper::sharedEngine()->playBackMusic(SoundHelper::kLobbyMusic, true);
  StudioLayer::leave();
}

void DownloadDialog::keyPressed(Key key) {
  if (key == Key::Back) pressButton("Btn_Close");
}

void DownloadDialog::progressed(int percent) {
  get<LoadingBar>("ProgressBar")->setPercent(percent);
}

void DownloadDialog::finished() {
  Ref<Node> alive = this;
  Node* screen = parent();
  auto open = miniGame(game_).open;
  if (Node* page = open ? open() : nullptr) {
    opened_ = true;
    screen->add(page, kGameZ);
  }
  removeFromParent();
}

void DownloadDialog::failed() {
  PopDialog::say(text::kFailed);
}
