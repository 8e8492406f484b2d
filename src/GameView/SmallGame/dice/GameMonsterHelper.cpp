#include "GameView/SmallGame/dice/GameMonsterHelper.h"

#include <algorithm>

#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"

GameMonsterHelper* GameMonsterHelper::share() {
  static auto* only = new GameMonsterHelper;
  return only;
}

// A new player finds random throws, as if others had played before.
GameMonsterHelper::GameMonsterHelper()
    : file_(saved::kGameMonster, [this] { return json::row(iResult, "iResult"); }) {
  Json::Value saved = file_.load();
  for (size_t i = 0; i < iResult.size(); ++i) {
    int32_t outcome = 0;
    if (saved.isArray() && i < saved.size())
      outcome = json::number32(saved[static_cast<Json::ArrayIndex>(i)], "iResult");
    iResult[i] = outcome >= kSmall && outcome <= kBig ? outcome : kSmall + engine::Random::below(3);
  }
}

void GameMonsterHelper::SetResult(Outcome outcome) {
  std::rotate(iResult.begin(), iResult.end() - 1, iResult.end());
  iResult[0] = outcome;
  file_.save();
}
