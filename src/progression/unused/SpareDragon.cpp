// Nothing in the game calls this: what else the wish dragon could say and do.
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "progression/wishdragon/WishDragon.h"

using namespace engine;

namespace {

constexpr int kGoldText = 2093;
constexpr int kSkillsText = 2094;
constexpr int kTicketsText = 2095;
constexpr int kOneMoreText = 2096;

}  // namespace

void WishDragon::PlayWishDragonAni_Start() {
  run(sequence(
      {delay(1), spawn({scaleTo(1, 0), moveTo(1, {0, -200})}), call({this, &WishDragon::Ani_StartFinish})}));
}

void WishDragon::TaskInfo1() {
  int text = kSkillsText;
  if (wish_.gold > 0) {
    text = kGoldText;
  } else if (wish_.raffleTickets > 0) {
    text = kTicketsText;
  }
  write(get("Label_Dragon"), FileString::getStringByID(text));
}

void WishDragon::TaskInfo2() {
  write(get("Label_Dragon"), FileString::getStringByID(kOneMoreText));
}
