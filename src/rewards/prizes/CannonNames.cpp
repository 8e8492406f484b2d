#include "rewards/prizes/CannonNames.h"

#include "core/texts/FileString.h"

std::string GetBossGunNameText(int kind) {
  struct Names {
    int firstKind;
    int lastKind;
    int firstText;
  };
  constexpr Names kNames[] = {{0, 6, 522}, {7, 13, 560}, {14, 14, 3304}, {15, 18, 2442}};
  constexpr int kNewCannonText = 1339;
  for (const Names& names : kNames) {
    if (kind >= names.firstKind && kind <= names.lastKind)
      return FileString::getStringByID(names.firstText + kind - names.firstKind);
  }
  return FileString::getStringByID(kNewCannonText);
}
