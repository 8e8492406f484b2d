#include "activities/luckyeggs/ActivityLuckyEgg.h"

#include <utility>

#include "activities/luckyeggs/ActivityLuckyEggHelper.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Text.h"
#include "engine/ui/ImageView.h"
#include "server/Talk.h"
#include "store/shop/StoreDialog.h"

using namespace engine;

using Eggs = ActivityLuckyEggHelper;

namespace {

constexpr int kSpanText = 2640;
enum Shell : int { kWhole, kCracked, kBroken };
enum Sound : int { kCracks = 2402, kBreaks = 2403 };

constexpr float kSwing = 0.3f;  // s

}  // namespace

ActivityLuckyEgg::ActivityLuckyEgg() : EventPage("ActivityLuckyEgg.json") {
  on("Btn_{}", &ActivityLuckyEgg::smash);
  on("Btn_Buy_{}", &ActivityLuckyEgg::buy);
  hear(&ActivityLuckyEgg::smashed);
  notice::PayAddScore.listen({this, &ActivityLuckyEgg::paid});
}

void ActivityLuckyEgg::update() {
  auto [least, most] = Eggs::share()->span();
  write(get("Label_Span"), FileString::getStringByID(kSpanText, {grouped(least), grouped(most)}));
  get("Label_Span")->setVisible(Eggs::share()->GetSmashEggCount() < Eggs::kEggs);
  for (int egg = 0; egg < Eggs::kEggs; ++egg) {
    Eggs::State state = Eggs::share()->GetSmashInfo(egg);
    showShell(egg, state == Eggs::kSmashed ? kBroken : kWhole);
    showButton(get("Btn_{}", egg), state == Eggs::kOpened);
    showButton(get("Btn_Buy_{}", egg), state == Eggs::kLocked);
    Widget* shell = get("Img_Egg_{}", egg);
    shell->stopAllActions();
    shell->setRotation(0);
    if (state == Eggs::kOpened)
      shell->run(forever(sequence({rotateBy(0.1f, 6), rotateBy(0.2f, -12), rotateBy(0.1f, 6), delay(0.8f)})));
  }
}

void ActivityLuckyEgg::showShell(int egg, int state) {
  showPicture(get("Img_Egg_{}", egg), engine::format("Img_Egg_%d_%d.png", egg, state));
}

void ActivityLuckyEgg::openStore() {
  StoreDialog::open(StoreDialog::kGold);
}

void ActivityLuckyEgg::smash(int egg) {
  ask(LuckyEggRequest{egg});
}

// The hammer swings twice: the shell cracks, and breaks.
void ActivityLuckyEgg::smashed(const LuckyEggAnswer& answer) {
  egg_ = answer.egg;
  won_ = {answer.won};
  hold();
  get("Img_Egg_{}", egg_)->stopAllActions();
  ImageView* hammer = ImageView::create("Img_Egg_Hammer.png");
  hammer->setPosition(get("Img_Egg_{}", egg_)->position() + Vec2{86, 76});
  hammer->setRotation(30);
  root()->add(hammer, 5);
  hammer->run(sequence({easeIn(rotateBy(kSwing, -80), 3), call({this, &ActivityLuckyEgg::cracks}),
                        rotateBy(kSwing / 2, 70), easeIn(rotateBy(kSwing, -80), 3),
                        call({this, &ActivityLuckyEgg::breaks}), removeSelf()}));
}

void ActivityLuckyEgg::cracks() {
  showShell(egg_, kCracked);
  SoundHelper::sharedEngine()->playEffect(kCracks);
}

void ActivityLuckyEgg::breaks() {
  SoundHelper::sharedEngine()->playEffect(kBreaks);
  celebrate(std::exchange(won_, {}));
}
