#include "store/PayHelper.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/ScriptWords.h"
#include "core/saved/LocalDataHelper.h"
#include "engine/base/Text.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/player/UserScoreHelper.h"
#include "server/player/VipLevels.h"

using FishSpace::FishesManageServer;

namespace {

constexpr const char* kBar = "|";
constexpr int kNotWorkedOut = 255;  // how the stored text says "not worked out yet"

std::string textOf(const PayHelper::BuyRecordInfo& record) {
  return engine::format("%s|%d|%d|%lld|%lld|%u", record.szOrderNo.c_str(), record.cbItem, record.cbIsPaid,
                        static_cast<long long>(record.lAmount), static_cast<long long>(record.lValue),
                        record.dwTime);
}

bool readRecord(RecordText& fields, PayHelper::BuyRecordInfo& record) {
  if (!fields.strtokStr(record.szOrderNo)) return false;
  record.cbItem = static_cast<uint8_t>(fields.strtokToInt());
  record.cbIsPaid = static_cast<uint8_t>(fields.strtokToInt());
  record.lAmount = fields.strtokToLongLong();
  record.lValue = fields.strtokToLongLong();
  record.dwTime = static_cast<uint32_t>(fields.strtokToLongLong());
  return true;
}

}  // namespace

PayHelper* PayHelper::share() {
  static auto* helper = new PayHelper;
  return helper;
}

void PayHelper::registerWords() {
  // The server has the gold before any screen hears of it.
  ScriptWords::give("gold", [](const ScriptValues& values) {
    FishesManageServer::share(true)->UpdateServerScore(values.number(0), true);
    notice::PayAddScore.post(static_cast<int>(values.number(0)));
  });
  ScriptWords::give("vip", [](const ScriptValues& values) {
    UserScoreHelper::share()->getMeScore()->iPayMoneyTotal =
        VipLevels::moneyOf(static_cast<int>(values.number(0)));
    FishesManageServer::share(true)->UpdateServerScore(0, true);
    notice::PayAddScore.post(0);
  });
}

int64_t PayHelper::checkAndAddActive(int64_t amount) {
  RecordText fields(LocalDataHelper::getBigParams(), kBar);
  int64_t time = fields.strtokToLongLong();
  int days = std::max(fields.strtokToInt(), 0);
  int64_t sum = fields.strtokToLongLong();
  bool isNewDay = days == 0 || !DateHelper::CheckSameDate(time);
  if (isNewDay) ++days;
  if (isNewDay || amount > 0) time = DateHelper::now();
  sum += std::max<int64_t>(amount, 0);
  LocalDataHelper::setBigParams(
      engine::format("%lld|%d|%lld", static_cast<long long>(time), days, static_cast<long long>(sum)));
  if (amount < 1 && !isNewDay) return 0;
  return static_cast<int64_t>(static_cast<float>(sum / days) *
                              ServerConfig::share()->getSysCfg().PayAddLimitRate);
}

// --- The player as a buyer ---

void PayHelper::GetUserQuickPay() {
  if (isQuickPayRead_) return;
  isQuickPayRead_ = true;
  RecordText fields(LocalDataHelper::getQuickPayData(), kBar);
  std::string first;
  if (!fields.strtokStr(first)) return SaveUserQuickPay();
  int level = fields.strtokToInt();
  m_iQuickIndex = first == std::to_string(kNotWorkedOut) ? -1 : level;
  m_wCanncel = fields.strtokToInt();
}

void PayHelper::SaveUserQuickPay() const {
  LocalDataHelper::setQuickPayData(engine::format("%d|%d|%d", m_iQuickIndex < 0 ? kNotWorkedOut : 1,
                                                  std::max(m_iQuickIndex, 0), m_wCanncel));
}

uint16_t PayHelper::GetQuickIndex() {
  constexpr int64_t kLevels[] = {10000, 50000, 165000};
  GetUserQuickPay();
  if (m_iQuickIndex < 0) {
    loadBuyRecord();
    auto first = std::find_if(records_.begin(), records_.end(), [&](const BuyRecordInfo& record) {
      return record.cbIsPaid && record.lAmount >= kLevels[0];
    });
    m_iQuickIndex = first == records_.end()        ? 0
                    : first->lAmount >= kLevels[2] ? 2
                                                   : first->lAmount >= kLevels[1];
    SaveUserQuickPay();
  }
  return static_cast<uint16_t>(m_iQuickIndex);
}

// --- Orders ---

void PayHelper::save(const BuyRecordInfo& record) {
  std::string known = LocalDataHelper::getOrderNums();
  std::string number = record.szOrderNo + kBar;
  if (known.find(number) == std::string::npos) LocalDataHelper::setOrderNums(known + number);
  LocalDataHelper::setOrder(record.szOrderNo, textOf(record));
}

bool PayHelper::load(const std::string& order, BuyRecordInfo& record) {
  RecordText fields(LocalDataHelper::getOrder(order), kBar);
  return readRecord(fields, record);
}

void PayHelper::loadBuyRecord() {
  if (!records_.empty()) return;
  // Records that were left in the key-value store to be imported.
  RecordText imported(LocalDataHelper::getPatchOrder(), kBar);
  for (BuyRecordInfo record; readRecord(imported, record);) save(record);
  LocalDataHelper::setPatchOrder("");
  RecordText numbers(LocalDataHelper::getOrderNums(), kBar);
  for (std::string order; numbers.strtokStr(order);) {
    BuyRecordInfo record;
    if (load(order, record)) records_.push_back(record);
  }
}
