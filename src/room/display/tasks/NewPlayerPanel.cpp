#include "room/display/tasks/NewPlayerPanel.h"

#include "core/texts/FileString.h"
#include "engine/scene/Menu.h"
#include "progression/newplayer/NewPlayTaskHelper.h"
#include "room/display/PanelParts.h"
#include "room/display/UIGameLayer.h"
#include "room/display/buttons/DisplayButton.h"

using namespace engine;

NewPlayerPanel::NewPlayerPanel(UIGameLayer* display) : display_(display) {
  notice::UpdateNewPlayTask.listen({this, &NewPlayerPanel::draw});
}

void NewPlayerPanel::draw() {
  display_->removeByTag(kTag);
  NewPlayTaskHelper* chain = NewPlayTaskHelper::share();
  if (!chain->getIsStartNewPlayTask()) return;
  int group = 0;
  int next = 0;
  chain->getShowInfo(group, next);
  NewPlayTaskInfo task = chain->getNewPlayTaskInfo(next);
  std::string prize;
  float scale = 1;
  chain->getPrizeIconInfo(next, prize, scale);

  Menu* panel = display_->CustomButton("Img_NewPlayTask_Bg_1.png",
                                       {display_->offCenterX(0), display_->offTop(-115)}, kTag);
  MenuItem* item = DisplayButton::item(panel);
  PanelParts::addText(item, FileString::fill("%d/%d", {chain->getDoneInfo(group), task.TaskCount}), 24,
                      {80, 47});
  if (!prize.empty()) PanelParts::addPicture(item, prize, {150, 47}, scale);
  PanelParts::addNumber(item, task.PrizeCount, {200, 47}, 1, "Num_NewPlayTask_Orange.png");
  display_->add(panel, 2);
}
