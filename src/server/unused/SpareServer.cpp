// Nothing in the game calls this: more operations of the game server and its helpers.
#include "engine/base/Random.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/messages/GameMessages.h"
#include "server/player/UserClassHelper.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

namespace FishSpace {

bool FishesManageServer::sortFishByFishValueBigger(const FishBase* a, const FishBase* b) {
  return a->life < b->life;
}

bool FishesManageServer::sortFishByFishValueSmaller(const FishBase* a, const FishBase* b) {
  return b->life < a->life;
}

void FishesManageServer::SendFixScreenTimeup() {
  fixScreen_ = false;
  sendData(GameAnswer::FixScreenEnd);
}

void FishTask::SendTaskFish(uint8_t kind, int a, int b) {
  TaskFishRecord record{kind, {}, {a, b}};
  if (server_) server_->sendData(GameAnswer::TaskFish, &record, sizeof record);
}

void FishTask::setDoubleAtv(uint16_t chair, bool on) {
  if (chair < kSeats) double_[chair] = on;
}

bool FishTask::isFirstKill(int kind) const {
  return kind >= 0 && kind < kKinds && killCounters_[kind] == 0;
}

}  // namespace FishSpace

void UserClassHelper::changeCannon() {
  count(&History::cannonChanges, 1);
  save();
}

void UserClassHelper::fishDead(int value) {
  count(&History::fishValue, value);
  count(&History::fish, 1);
  save();
}

int ServerConfig::RandGameQuestion() const {
  const std::vector<GameQuestion>* list = engine::Random::below(100) < 50 ? &questions_ : &otherQuestions_;
  if (list->empty()) list = list == &questions_ ? &otherQuestions_ : &questions_;
  return list->empty() ? 0 : (*list)[engine::Random::below(list->size())].id;
}

GameQuestion ServerConfig::GetGameQuestion(int id) const {
  for (const auto* list : {&questions_, &otherQuestions_}) {
    for (const GameQuestion& question : *list) {
      if (question.id == id) return question;
    }
  }
  return {};
}
