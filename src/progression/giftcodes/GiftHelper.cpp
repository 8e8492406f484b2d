#include "progression/giftcodes/GiftHelper.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/files/Files.h"

namespace {

// The codes that are built into the game.
Json::Value shippedCodes() {
  return json::parse(engine::Files::read("GiftInfo.json"));
}

}  // namespace

GiftHelper* GiftHelper::share() {
  static auto* helper = new GiftHelper;
  return helper;
}

GiftHelper::GiftHelper()
    : file_("GiftInfo2019-8-20.dat", [this] {
        Json::Value left;
        for (const std::string& code : codes_) left.append(code);
        return left;
      }) {
  loadGiftInfo();
}

void GiftHelper::loadGiftInfo() {
  constexpr Json::ArrayIndex kMostCodes = 500;
  bool isFirstTime = !file_.exists();
  Json::Value codes = isFirstTime ? shippedCodes() : file_.load();
  if (!codes.isArray()) {
    // A damaged list leaves no codes: reading the built-in ones again would bring back those already used.
    if (!isFirstTime) file_.save();
    return;
  }
  for (Json::ArrayIndex i = 0; i < std::min(codes.size(), kMostCodes); ++i) {
    if (codes[i].isString()) codes_.push_back(codes[i].asString());
  }
}

bool GiftHelper::Receive(const std::string& code) {
  auto entry = std::find(codes_.begin(), codes_.end(), code);
  if (entry == codes_.end()) return false;
  codes_.erase(entry);
  file_.save();
  return true;
}

bool GiftHelper::isUsed(const std::string& code) const {
  if (std::find(codes_.begin(), codes_.end(), code) != codes_.end()) return false;
  Json::Value shipped = shippedCodes();
  return shipped.isArray() && std::find(shipped.begin(), shipped.end(), Json::Value(code)) != shipped.end();
}

int GiftHelper::randCode(int code, const std::vector<int>& taken) {
  while (std::find(taken.begin(), taken.end(), code) != taken.end()) {
    code = 100000 + engine::Random::below(899) * 1000 + engine::Random::below(999);
  }
  return code;
}
