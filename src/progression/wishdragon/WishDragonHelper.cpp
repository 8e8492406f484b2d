#include "progression/wishdragon/WishDragonHelper.h"

#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "server/player/UserClassHelper.h"

namespace {

constexpr int kShotsForBall = 300;
constexpr int kShotsForWish = 1000;  // and as many more for each wish already made
constexpr int kWishesADay = 7;

// The dragon comes only to some classes of players.
bool isInvited() {
  using enum UserClassHelper::Class;
  UserClassHelper::Class type = UserClassHelper::share()->getTypeByLast();
  return type == kShortPlay || type == kMiddlePlay || type == kSlowAndPoor || type == kNewPlayer;
}

}  // namespace

WishDragonHelper* WishDragonHelper::share() {
  static auto* helper = new WishDragonHelper;
  return helper;
}

WishDragonHelper::WishDragonHelper()
    : file_(saved::kWishDragon, {{"m_iShotCount", &m_iShotCount},
                                 {"m_bShowDragonBall", &m_bShowDragonBall},
                                 {"m_iSignTime", &m_iSignTime},
                                 {"m_iWishDragonCount", &m_iWishDragonCount}}) {
  file_.load();
}

void WishDragonHelper::CheckAddShotCount(int shots) {
  if (!isInvited()) {
    if (m_iShotCount == 0) return;
    notice::CloseDragonBall.post();
    return InitShotCount();
  }
  if (m_iShotCount == 0) InitWishDragonCount();
  if (m_iWishDragonCount >= kWishesADay) return;
  addTo(m_iShotCount, shots);
  file_.save();
  // Before the count goes up: the room grants a due wish inside this call, and the prize depends on the
  // wishes already granted.
  if (shotsSinceBall() >= 0) notice::ShowDragonBall.post();
  if (shotsSinceBall() >= shotsForWish()) {
    ++m_iWishDragonCount;
    InitShotCount();
  }
}

void WishDragonHelper::InitWishDragonCount() {
  if (!Days::hasBegun(m_iSignTime, DateHelper::GetWebTime(), file_)) return;
  m_iWishDragonCount = 0;
  m_iShotCount = 0;
  file_.save();
}

int WishDragonHelper::shotsSinceBall() const {
  return m_iShotCount - kShotsForBall;
}

int WishDragonHelper::shotsForWish() const {
  return kShotsForWish * (m_iWishDragonCount + 1);
}

void WishDragonHelper::InitShotCount() {
  m_iShotCount = 0;
  file_.save();
}

void WishDragonHelper::SetShowDragonBall(bool show) {
  m_bShowDragonBall = show;
  file_.save();
}
