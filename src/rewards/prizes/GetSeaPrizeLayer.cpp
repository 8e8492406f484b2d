#include "rewards/prizes/GetSeaPrizeLayer.h"

#include <algorithm>

#include "core/ScriptWords.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "server/Talk.h"
#include "server/messages/GameMessages.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kFanfare = 526;
constexpr float kCollectsAfter = 5;  // s

// The x of each slot, by how many are shown.
constexpr float g_GetSeaPrizePointX[GetSeaPrizeLayer::kMost][GetSeaPrizeLayer::kMost] = {
    {560},
    {460, 660},
    {360, 560, 760},
    {260, 460, 660, 860},
    {160, 360, 560, 760, 960},
    {165, 325, 485, 645, 805, 965},
    {100, 260, 420, 580, 740, 900, 1055},
};

}  // namespace

GetSeaPrizeLayer::GetSeaPrizeLayer() : Dialog("GetSeaPrizeLayer.json") {
  closeBy("Btn_HolidayActiveLayer_GetSeaPrize", &GetSeaPrizeLayer::collect);
}

void GetSeaPrizeLayer::registerWords() {
  ScriptWords::open("GetSeaPrizeLayer", [](const ScriptValues& values) {
    SeaPrizes prizes;
    for (size_t i = 0; i < values.count(); i += 2) {
      prizes.push_back({static_cast<int>(values.number(i)), static_cast<int>(values.number(i + 1))});
    }
    GetSeaPrizeLayer* layer = create();
    layer->SetSeaPrizeInfo(prizes);
    return layer;
  });
}

void GetSeaPrizeLayer::SetSeaPrizeInfo(const SeaPrizes& prizes) {
  std::copy_n(prizes.begin(), std::min<size_t>(prizes.size(), kMost), prizes_.begin());
}

void GetSeaPrizeLayer::fill() {
  auto shown = std::count_if(prizes_.begin(), prizes_.end(),
                             [](const SeaPrizeInfo& prize) { return prize.count > 0; });
  for (int slot = 0; slot < kMost; ++slot) fillSlot(slot, static_cast<int>(shown));
  if (isBought_) write(get("Label_Title"), FileString::getStringByID(text::kBought));
  if (collects_) Scheduler::once({this, &GetSeaPrizeLayer::ClickGetPrize}, kCollectsAfter);
  SoundHelper::sharedEngine()->playEffect(kFanfare);
}

void GetSeaPrizeLayer::fillSlot(int slot, int shown) {
  const SeaPrizeInfo& prize = prizes_[slot];
  Widget* place = get("Prize_{}", slot);
  place->setVisible(prize.count > 0);
  if (prize.count <= 0) return;
  // If an earlier slot is empty, a row of `shown` prizes may be too short to have this one.
  int row = std::max(shown, slot + 1) - 1;
  place->setPosition({g_GetSeaPrizePointX[row][slot], place->position().y});
  if (prize.type == kBetterLuck) place->find<Armature>()->setVisible(false);

  const SeaPrizeLook& look = SeaPrizeLook::of(prize.type);
  Widget* image = get("Img_GetSeaPrize_{}", slot);
  if (*look.picture) showPicture(image, look.picture);
  image->setScale(look.scale);
  write(get("Label_Name_{}", slot), SeaPrizeLook::nameOf(prize.type));
  Widget* count = get("GetSeaPrize_{}", slot);
  bool isFinger = prize.type == kSmallGoldFinger || prize.type == kGoldFinger;
  write(count, isFinger ? 1 : prize.count);
  count->setVisible(look.isCounted);
}

void GetSeaPrizeLayer::ShowGetSeaPrize() {
  showButton(get("Btn_HolidayActiveLayer_GetSeaPrize"), true);
}

// A player who was about to tap "Collect" must not hit what lies below the pop-up.
void GetSeaPrizeLayer::ClickGetPrize(float) {
  collect();
  Touches::endQuickTaps(Touches::kUnasked);
}

void GetSeaPrizeLayer::collect() {
  for (const SeaPrizeInfo& prize : prizes_) {
    if (prize.count <= 0) continue;
    if (isGold(prize.type)) GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), prize.count, true);
    if (prize.type == kFireSkillPrize) ask(NewSkillHint{});
  }
  notice::ClickGetPrize.post();
  destroy();
  if (source_) source_->destroy();
}
