#include "store/ReissueOrderHelper.h"

#include "core/Editions.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "store/IDFAHelper.h"

using engine::Scheduler;

namespace {

constexpr int kMostRounds = 5;
constexpr float kAfterReturn = 5;  // s
constexpr float kAfterFailure = 30;
constexpr float kBetweenRounds = 3;  // s; each wait is this much longer than the last

}  // namespace

ReissueOrderHelper* ReissueOrderHelper::share() {
  static auto* helper = new engine::Ref<ReissueOrderHelper>(new ReissueOrderHelper);
  return helper->get();
}

ReissueOrderHelper::ReissueOrderHelper() {
  notice::BackGame.listen({this, &ReissueOrderHelper::onBackGame});
  notice::BackGameZQ.listen({this, &ReissueOrderHelper::onBackGameZQ});
  notice::ReissueFinish.listen({this, &ReissueOrderHelper::onReissueOrderFinish});
}

void ReissueOrderHelper::onBackGame() {
  round_ = 0;
  Scheduler::once({this, &ReissueOrderHelper::repair}, kAfterReturn);
}

void ReissueOrderHelper::onBackGameZQ() {
  round_ = 0;
  Scheduler::once({this, &ReissueOrderHelper::repair}, kAfterFailure);
}

void ReissueOrderHelper::onReissueOrderFinish() {
  ++round_;
  Scheduler::once({this, &ReissueOrderHelper::repair}, static_cast<float>(round_) * kBetweenRounds);
}

void ReissueOrderHelper::repair(float) {
  if (round_ >= kMostRounds) return;
  IDFAHelper* ledger = IDFAHelper::share();
  bool overseas = ledger->getIsQuorvel() && !edition::hasOrderService(FileString::getChannelByFile());
  overseas ? ledger->SendPayRecordZQ() : ledger->SendPayRecord();
}

void ReissueOrderHelper::startLanguageInfo() {
  Scheduler::once({this, &ReissueOrderHelper::sendLanguageInfo}, 0);
}

void ReissueOrderHelper::sendLanguageInfo(float) {
  constexpr int kStep = 15;  // s
  int sent = IDFAHelper::share()->getSendLanguageCount();
  if (sent == -1) return;
  IDFAHelper::share()->sendGooglePlayer();
  Scheduler::once({this, &ReissueOrderHelper::sendLanguageInfo}, static_cast<float>((sent + 1) * kStep));
}
