#include "GameView/SmallGame/list/SmallGameLayer.h"

#include "GameView/SmallGame/list/DownloadDialog.h"
#include "GameView/SmallGame/list/Games.h"
#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kGames = 9;

// Four to a row.
Vec2 placeOf(int position) {
  constexpr int kColumns = 4;
  return {101 + 216.0f * static_cast<float>(position % kColumns),
          363 - 208.0f * static_cast<float>(position / kColumns)};
}

}  // namespace

SmallGameLayer::SmallGameLayer() : StudioLayer("SmallGame.json") {
  on("Btn_SmallGame_{}", &SmallGameLayer::choose);
  notice::SelectPage.listen({this, &SmallGameLayer::leaveFor});
}

void SmallGameLayer::fill() {
  int open = 0;
  for (int game = 1; game <= kGames; ++game) {
    Widget* button = get("Btn_SmallGame_{}", game);
    bool isOpen = miniGame(game).open && ServerConfig::share()->IsOpenSmallGame(game - 1);
    showButton(button, isOpen);
    if (isOpen) button->setPosition(placeOf(open++));
    write(button->get("Label_From"),
          FileString::getStringByID(text::kFromGold, {grouped(miniGame(game).leastGold)}));
  }
}

void SmallGameLayer::choose(int game) {
  int64_t least = miniGame(game).leastGold;
  if (FishSpace::FishesManageServer::share(true)->getRealScore() < least) {
    PopDialog::createSimpleMsg(FileString::getStringByID(text::kNeedsGold, {least}));
  } else if (DateHelper::GetWebTime() == 0) {
    PopDialog::createSimpleMsg(FileString::getStringByID(text::kNoTime));
  } else {
    DownloadDialog* dialog = DownloadDialog::create();
    dialog->SetGame(game);
    add(dialog);
  }
}

// The lobby turns to another page.
void SmallGameLayer::leaveFor() {
  notice::SelectPageFinish.post();
  destroy();
}
