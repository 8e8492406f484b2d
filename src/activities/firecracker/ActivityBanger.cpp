#include "activities/firecracker/ActivityBanger.h"

#include <utility>

#include "activities/firecracker/ActivityBangerHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kTooFewText = 2710;
constexpr int kCounts[] = {1, 10};
constexpr float kFuse = 0.5f;  // s

}  // namespace

ActivityBanger::ActivityBanger() : EventPage("ActivityBanger.json") {
  on("Btn_Light_{}", &ActivityBanger::light);
  on("Btn_Buy_{}", &ActivityBanger::buy);
  hear(&ActivityBanger::lit);
}

void ActivityBanger::update() {
  ActivityBangerHelper* crackers = ActivityBangerHelper::share();
  write(get("Label_HaveBanger"), crackers->GetHaveBangerCount());
  SeaPrizes won = crackers->wonSoFar();
  for (int i = 0; i < static_cast<int>(won.size()); ++i) {
    showPrize(get("Won_{}", i), won[i], 48);
    write(get("Won_{}", i)->get("Label_Count"), grouped(won[i].count));
  }
}

void ActivityBanger::light(int choice) {
  ask(BangerRequest{kCounts[choice]});
}

void ActivityBanger::lit(const BangerAnswer& answer) {
  if (answer.won.empty()) return void(PopDialog::createSimpleMsg(FileString::getStringByID(kTooFewText)));
  won_ = answer.won;
  for (int choice : {0, 1}) get("Btn_Light_{}", choice)->setTouchable(false);
  get("Img_Cracker")
      ->run(sequence({repeat(sequence({rotateBy(0.05f, 6), rotateBy(0.05f, -6)}), 5), scaleTo(0.08f, 1.6f),
                      call({this, &ActivityBanger::bursts}), scaleTo(0.1f, 1)}));
  Widget* flash = get("Img_Flash");
  flash->setScale(0.2f);
  flash->run(sequence({delay(kFuse), fadeTo(0.05f, 255), spawn({scaleTo(0.4f, 2), engine::fadeOut(0.4f)})}));
}

void ActivityBanger::bursts() {
  for (int choice : {0, 1}) get("Btn_Light_{}", choice)->setTouchable(true);
  celebrate(std::exchange(won_, {}));
}

void ActivityBanger::buy(int pack) {
  constexpr int kSeller = 13;
  if (pack == 0) pay_unify(PayId::FirecrackersFew, 60, 66'000, 1, kSeller);
  if (pack == 1) pay_unify(PayId::FirecrackersMany, 680, 952'000, 1, kSeller);
}
