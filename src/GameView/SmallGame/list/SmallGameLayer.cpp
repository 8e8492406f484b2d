#include "GameView/SmallGame/list/SmallGameLayer.h"

#include <cmath>

#include "GameView/SmallGame/list/DownloadDialog.h"
#include "GameView/SmallGame/list/Games.h"
#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/ui/ScrollView.h"
#include "server/ServerConfig.h"
#include "server/player/UserScoreHelper.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kColumns = 4;
constexpr Size kCell = {216, 208};

// `top` is where the first row begins.
Vec2 placeOf(int position, float top) {
  return {101 + kCell.width * static_cast<float>(position % kColumns),
          top - 108 - kCell.height * static_cast<float>(position / kColumns)};
}

}  // namespace

SmallGameLayer::SmallGameLayer() : StudioLayer("SmallGame.json") {
  on("Btn_SmallGame_{}", &SmallGameLayer::choose);
  notice::SelectPage.listen({this, &SmallGameLayer::leaveFor});
}

void SmallGameLayer::fill() {
  std::vector<Widget*> open;
  for (int game = 1; game <= CGlobalUnits::kMiniGames; ++game) {
    Widget* button = get("Btn_SmallGame_{}", game);
    bool isOpen = miniGame(game).open && ServerConfig::share()->IsOpenSmallGame(game - 1);
    showButton(button, isOpen);
    if (isOpen) open.push_back(button);
    write(button->get("Label_From"),
          FileString::getStringByID(text::kFromGold, {grouped(miniGame(game).leastGold)}));
  }
  auto* list = get<ScrollView>("ScrollView_5");
  float rows = std::ceil(static_cast<float>(open.size()) / kColumns);
  float top = std::max(rows * kCell.height, list->size().height);
  list->setInnerSize({list->size().width, top});
  for (size_t i = 0; i < open.size(); ++i) open[i]->setPosition(placeOf(static_cast<int>(i), top));
}

void SmallGameLayer::choose(int game) {
  int64_t least = miniGame(game).leastGold;
  if (ownGold() < least) {
    PopDialog::say(text::kNeedsGold, {least});
  } else if (DateHelper::GetWebTime() == 0) {
    PopDialog::say(text::kNoTime);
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
