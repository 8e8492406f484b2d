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
constexpr int kNotWorkedOut = 255;  // as the stored text says it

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

void save(const PayHelper::BuyRecordInfo& record) {
  std::string known = LocalDataHelper::getOrderNums();
  std::string number = record.szOrderNo + kBar;
  if (known.find(number) == std::string::npos) LocalDataHelper::setOrderNums(known + number);
  LocalDataHelper::setOrder(record.szOrderNo, textOf(record));
}

bool load(const std::string& order, PayHelper::BuyRecordInfo& record) {
  RecordText fields(LocalDataHelper::getOrder(order), kBar);
  return readRecord(fields, record);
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
  if (isNewDay || amount > 0) time = DateHelper::GetSystemSecond();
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

void PayHelper::CancelQuickPay() {
  constexpr int kTurnedDown = 3;
  if (++m_wCanncel >= kTurnedDown) {
    m_wCanncel = 0;
    m_iQuickIndex = std::max(m_iQuickIndex - 1, 0);
  }
  SaveUserQuickPay();
}

void PayHelper::UseQuickPay() {
  m_wCanncel = 0;
  ++m_iQuickIndex;
  SaveUserQuickPay();
}

// --- Orders ---

void PayHelper::loadBuyRecord() {
  if (!records_.empty()) return;
  // Records that somebody has put there to be taken in.
  RecordText imported(LocalDataHelper::getPatchOrder(), kBar);
  for (BuyRecordInfo record; readRecord(imported, record);) save(record);
  LocalDataHelper::setPatchOrder("");
  RecordText numbers(LocalDataHelper::getOrderNums(), kBar);
  for (std::string order; numbers.strtokStr(order);) {
    BuyRecordInfo record;
    if (load(order, record)) records_.push_back(record);
  }
}

void PayHelper::AddBuyRecord(const std::string& order, uint8_t item, int amount, int value) {
  loadBuyRecord();
  if (FindPayRecord(order)) return;
  records_.push_back({order, item, 0, amount, value, static_cast<uint32_t>(DateHelper::GetSystemSecond())});
  save(records_.back());
}

PayHelper::BuyRecordInfo* PayHelper::FindPayRecord(const std::string& order) {
  auto known = std::find_if(records_.begin(), records_.end(),
                            [&](const BuyRecordInfo& record) { return record.szOrderNo == order; });
  if (known != records_.end()) return &*known;
  BuyRecordInfo record;
  if (!load(order, record)) return nullptr;
  records_.push_back(record);
  return &records_.back();
}

bool PayHelper::OrderSuccess(const std::string& order) {
  BuyRecordInfo* record = FindPayRecord(order);
  if (!record || record->cbIsPaid) return false;
  record->cbIsPaid = 1;
  save(*record);
  return true;
}

void PayHelper::AddOrderData(const std::string& order, const std::string& text) {
  LocalDataHelper::setOrderData(order, text);
}

std::string PayHelper::GetOrderData(const std::string& order) {
  return LocalDataHelper::getOrderData(order);
}

// --- What purchases have paid ---

void PayHelper::AddAndSavePaySuccess(const PaySuccessRecord& record) {
  std::vector<PaySuccessRecord> records = LoadPayScoreRecord(false);
  records.push_back(record);
  SavePayScoreRecord(records);
}

std::vector<PayHelper::PaySuccessRecord> PayHelper::LoadPayScoreRecord(bool clear) {
  std::vector<PaySuccessRecord> records;
  RecordText fields(LocalDataHelper::getPaySuccessScore(), kBar);
  for (PaySuccessRecord record; fields.strtokStr(record.text); records.push_back(record)) {
    for (int64_t& value : record.values) value = fields.strtokToLongLong();
  }
  if (clear) LocalDataHelper::setPaySuccessScore("");
  return records;
}

void PayHelper::SavePayScoreRecord(const std::vector<PaySuccessRecord>& records) {
  std::string text;
  for (const PaySuccessRecord& record : records) {
    text += record.text + kBar;
    for (int64_t value : record.values) text += std::to_string(value) + kBar;
  }
  LocalDataHelper::setPaySuccessScore(text);
}
