// Nothing in the game calls this: more texts that could be kept between runs.

#include <algorithm>

#include "core/saved/LocalDataHelper.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/TextTools.h"
#include "engine/base/Text.h"

namespace {

std::string everyTaskKey(int index) {
  return engine::format("__DATA_SIGN_EVERYTASK_INDEX%d__", index);
}

}  // namespace

void LocalDataHelper::setEveryTask(int index, const std::string& text) {
  setObject(everyTaskKey(index), text);
}
std::string LocalDataHelper::getEveryTask(int index) {
  return getObject(everyTaskKey(index));
}

void LocalDataHelper::setEveryTaskReceiveDate(int32_t date) {
  setObject("__DATA_SIGN_EVERYTASK_RECEIVEDATE__", std::to_string(date));
}
int32_t LocalDataHelper::getEveryTaskReceiveDate() {
  return numberAt(getObject("__DATA_SIGN_EVERYTASK_RECEIVEDATE__"));
}

void LocalDataHelper::setLanded(const std::string& text) {
  setObject("__DATA_SIGN_LANDED__", text);
}
std::string LocalDataHelper::getLanded() {
  return getObject("__DATA_SIGN_LANDED__");
}

void LocalDataHelper::setOrderData(const std::string& key, const std::string& text) {
  setObject("__DATA_SIGN_IOSDATA_" + key + "__", text);
}
std::string LocalDataHelper::getOrderData(const std::string& key) {
  return getObject("__DATA_SIGN_IOSDATA_" + key + "__");
}

void LocalDataHelper::setPayJson(const std::string& id, const std::string& text) {
  setObject("__DATA_SIGN_PAY_JSON__" + id, text);
}
std::string LocalDataHelper::getPayJson(const std::string& id) {
  return getObject("__DATA_SIGN_PAY_JSON__" + id);
}

void LocalDataHelper::setPaySuccessScore(const std::string& text) {
  setObject("__DATA_SIGN_PAY_SUCCESS_SCORE__", text);
}
std::string LocalDataHelper::getPaySuccessScore() {
  return getObject("__DATA_SIGN_PAY_SUCCESS_SCORE__");
}

void LocalDataHelper::setTodayShareData(const std::string& text) {
  setObject("__DATA_SIGN_SHARE__", text);
}
std::string LocalDataHelper::getTodayShareData() {
  return getObject("__DATA_SIGN_SHARE__");
}

void LocalDataHelper::setTodayShareTimesData(const std::string& text) {
  setObject("__DATA_SIGN_SHARE_TIMES__", text);
}
std::string LocalDataHelper::getTodayShareTimesData() {
  return getObject("__DATA_SIGN_SHARE_TIMES__");
}

bool LocalDataHelper::writeBuyRecord(const BuyRecordInfo& record) {
  return writeFileByName(saved::kPayRecord, {record.bytes.begin(), record.bytes.end()}, false);
}

std::vector<LocalDataHelper::BuyRecordInfo> LocalDataHelper::readFileBuyRecord() {
  std::string bytes = readFileByName(saved::kPayRecord);
  std::vector<BuyRecordInfo> records(bytes.size() / sizeof(BuyRecordInfo));
  auto next = bytes.begin();
  for (BuyRecordInfo& record : records) {
    std::copy_n(next, record.bytes.size(), record.bytes.begin());
    next += record.bytes.size();
  }
  return records;
}
