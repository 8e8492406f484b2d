#include "core/saved/LocalDataHelper.h"

#include "core/DateHelper.h"
#include "core/SoundHelper.h"
#include "core/config/ReadIniHelper.h"
#include "core/saved/Base64.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/TextTools.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"
#include "engine/files/KeyValueStore.h"

namespace {

std::string lockSceneKey(int stage) {
  return engine::format("__DATA_SIGN_LOCKSENCE_TOLL%d__", stage);
}

}  // namespace

void LocalDataHelper::setObject(const std::string& key, const std::string& text) {
  engine::KeyValueStore::setText(key, base64_encode(text));
}

std::string LocalDataHelper::getObject(const std::string& key) {
  return base64_decode(engine::KeyValueStore::text(key));
}

void LocalDataHelper::SaveUserScore(const std::string& text) {
  setObject("__DATA_SIGN_USERSCORESTATUS__", text);
}
std::string LocalDataHelper::GetUserScore() {
  return getObject("__DATA_SIGN_USERSCORESTATUS__");
}

void LocalDataHelper::setLockScene(int stage, const std::string& text) {
  setObject(lockSceneKey(stage), text);
}
std::string LocalDataHelper::getLockScene(int stage) {
  return getObject(lockSceneKey(stage));
}

void LocalDataHelper::setLowReceive(const std::string& text) {
  setObject("__DATA_SIGN_LOWRECEIVE_COUNT__", text);
}
std::string LocalDataHelper::getLowReceive() {
  return getObject("__DATA_SIGN_LOWRECEIVE_COUNT__");
}

void LocalDataHelper::setAccumulate(const std::string& text) {
  setObject("__DATA_SIGN_ACCUMULATE__", text);
}
std::string LocalDataHelper::getAccumulate() {
  return getObject("__DATA_SIGN_ACCUMULATE__");
}

void LocalDataHelper::setSetUp(const SetUpSwitches& switches) {
  setObject("__DATA_SIGN_SETUP__",
            engine::format("%d|%d|%d", switches.music, switches.effect, switches.third));
}

void LocalDataHelper::getSetUp(SetUpSwitches& switches) {
  std::string text = getObject("__DATA_SIGN_SETUP__");
  auto fields = split(text, '|');
  if (fields.size() != 3) return;
  switches = {numberAt(fields[0]) != 0, numberAt(fields[1]) != 0, numberAt(fields[2]) != 0};
}

void LocalDataHelper::setOrder(const std::string& id, const std::string& text) {
  setObject("__DATA_SIGN_ORDERNUM" + id + "__", text);
}
std::string LocalDataHelper::getOrder(const std::string& id) {
  return getObject("__DATA_SIGN_ORDERNUM" + id + "__");
}

void LocalDataHelper::setOrderNums(const std::string& text) {
  setObject("__DATA_SIGN_ORDERNUMS_IDS__", text);
}
std::string LocalDataHelper::getOrderNums() {
  return getObject("__DATA_SIGN_ORDERNUMS_IDS__");
}

void LocalDataHelper::setPatchOrder(const std::string& text) {
  setObject("__DATA_SIGN_PATCH_RECORD__", text);
}
std::string LocalDataHelper::getPatchOrder() {
  return getObject("__DATA_SIGN_PATCH_RECORD__");
}

void LocalDataHelper::setQuickPayData(const std::string& text) {
  setObject("__DATA_SIGN_QUICK_PAY__", text);
}
std::string LocalDataHelper::getQuickPayData() {
  return getObject("__DATA_SIGN_QUICK_PAY__");
}

void LocalDataHelper::setBigParams(const std::string& text) {
  setObject("__DATA_SIGN_BIGPARAMS__", text);
}
std::string LocalDataHelper::getBigParams() {
  return getObject("__DATA_SIGN_BIGPARAMS__");
}

void LocalDataHelper::setWeiCard(const std::string& text) {
  setObject("__DATA_SIGN_WEICARD__", text);
}
std::string LocalDataHelper::getWeiCard() {
  return getObject("__DATA_SIGN_WEICARD__");
}

void LocalDataHelper::setUseCard(const std::string& text) {
  setObject("__DATA_SIGN_USE_CARD__", text);
}
std::string LocalDataHelper::getUseCard() {
  return getObject("__DATA_SIGN_USE_CARD__");
}

void LocalDataHelper::setShareInfo(const std::string& text) {
  setObject("__DATA_SIGN_SHARE_INFO__", text);
}
std::string LocalDataHelper::getShareInfo() {
  return getObject("__DATA_SIGN_SHARE_INFO__");
}

void LocalDataHelper::setInstallTime() {
  if (getInstallTime() == 0) setObject("__DATA_SIGN_INSTALL__", std::to_string(DateHelper::now()));
}
int32_t LocalDataHelper::getInstallTime() {
  return numberAt(getObject("__DATA_SIGN_INSTALL__"));
}

void LocalDataHelper::SaveGuide() {
  engine::KeyValueStore::setFlag("__DATA_SIGN_GUIDE__", true);
}

void LocalDataHelper::saveIOSReview(const std::string& key) {
  engine::KeyValueStore::setFlag(key, true);
}
bool LocalDataHelper::getIOSReview(const std::string& key) {
  return engine::KeyValueStore::flag(key);
}

std::string LocalDataHelper::readFileByName(const std::string& name) {
  return name.empty() ? "" : engine::Files::read(engine::Files::writablePath() + name);
}

bool LocalDataHelper::writeFileByName(const std::string& name, const std::string& bytes, bool replace) {
  std::string path = engine::Files::writablePath() + name;
  return replace ? engine::Files::write(path, bytes) : engine::Files::append(path, bytes);
}
