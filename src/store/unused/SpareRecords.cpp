// Nothing in the game calls this: the rest of PayHelper's ledger of purchases. It keeps saved texts readable.
#include <algorithm>

#include "core/DateHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "store/PayHelper.h"

namespace {
constexpr const char* kBar = "|";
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
