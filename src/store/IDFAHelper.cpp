// The ledger of orders. The reports are in IDFAReports.cpp.
#include "store/IDFAHelper.h"

#include <algorithm>

#include "app/bridge/JniSink.h"
#include "core/Editions.h"
#include "core/Notices.h"
#include "core/config/Settings.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "engine/files/Files.h"
#include "net/web/QXHttpClient.h"
#include "progression/bag/GemHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/ServerConfig.h"
#include "server/player/VipLevels.h"
#include "store/purchase/PayBase.h"
#include "store/purchase/PurchaseMarks.h"
#include "store/purchase/Purchases.h"

namespace {

constexpr int kRepairRequest = 6;
constexpr int kOverseasRepairRequest = 8;

constexpr int kGemsText = 315;
constexpr size_t kLongestLedger = 200;
// Before the payment service is asked, a ledger of so many orders loses some.
constexpr size_t kLongToAsk = 31;
constexpr size_t kShortenedBy = 20;
constexpr int kMostAnswers = 6;  // that an order lives through without being confirmed

// Pages that sell gems say by their door whether the first purchase of a pack is doubled.
constexpr int kDoublingDoor = 1;
constexpr int kQuickPayDoor = 5;  // never doubles

// The packs whose first purchase is doubled; 0 = none of them.
int tierOf(int gems) {
  static constexpr int kPacks[] = {120, 250, 680, 1280, 2680, 5880};
  const int* pack = std::find(std::begin(kPacks), std::end(kPacks), gems);
  return pack == std::end(kPacks) ? 0 : static_cast<int>(pack - kPacks) + 1;
}

enum State : int32_t { kOpen, kGranted };

bool isGranted(const PayRecord& record) {
  return record.iState == kGranted;
}

}  // namespace

IDFAHelper::IDFAHelper() : file_(saved::kOrders, [this] { return state(); }) {
  statisticAveragePay();
  load1();
  notice::GemOrder.listen({this, &IDFAHelper::gemOrder});
  notice::MoneyPaid.listen({this, &IDFAHelper::moneyPaid});
}

IDFAHelper* IDFAHelper::share() {
  static auto* helper = new engine::Ref<IDFAHelper>(new IDFAHelper);
  return helper->get();
}

void IDFAHelper::load1() {
  Json::Value saved = file_.load();
  m_iAveragePay = json::number32(saved, "m_iAveragePay");
  m_lSendTruePlayTime = json::number32(saved, "m_lSendTruePlayTime");
  m_bSendTruePlay = json::flag(saved, "m_bSendTruePlay");
  m_iLanguageSendCount = json::number32(saved, "m_iLanguageSendCount");
  m_lSendUserInfoTime = json::number32(saved, "m_lSendUserInfoTime");
  for (const Json::Value& entry : json::list(saved, "m_vecPayRecord")) {
    m_vecPayRecord.push_back({json::text(entry, "strPayOrderNum"), json::text(entry, "strPaySignNum"),
                              json::number32(entry, "iState"), json::number32(entry, "iCount"),
                              json::number32(entry, "iGemCount"), json::number32(entry, "iPayDoor")});
    const PayRecord& record = m_vecPayRecord.back();
    if (isGranted(record) && record.iGemCount > 0) paidOrders_.insert(record.strPayOrderNum);
  }
  for (const Json::Value& order : json::list(saved, "paidOrders")) paidOrders_.insert(json::text(order, "i"));
}

Json::Value IDFAHelper::state() const {
  Json::Value state;
  state["m_iAveragePay"] = m_iAveragePay;
  state["m_lSendTruePlayTime"] = m_lSendTruePlayTime;
  state["m_bSendTruePlay"] = m_bSendTruePlay;
  state["m_iLanguageSendCount"] = m_iLanguageSendCount;
  state["m_lSendUserInfoTime"] = m_lSendUserInfoTime;
  Json::Value& records = state["m_vecPayRecord"] = Json::arrayValue;
  for (const PayRecord& record : m_vecPayRecord) {
    Json::Value& entry = records.append({});
    entry["strPayOrderNum"] = record.strPayOrderNum;
    entry["strPaySignNum"] = record.strPaySignNum;
    entry["iState"] = record.iState;
    entry["iCount"] = record.iCount;
    entry["iGemCount"] = record.iGemCount;
    entry["iPayDoor"] = record.iPayDoor;
  }
  state["paidOrders"] = json::row(paidOrders_);
  return state;
}

// --- The ledger ---

void IDFAHelper::AddPayRecord(const std::string& order, const std::string& code, int gems, int payDoor) {
  m_vecPayRecord.push_back({order, code, kOpen, 0, gems, payDoor});
  keepAtMost(kLongestLedger);
  file_.save();
}

// What the player has goes first: an open order may still turn out to be paid.
void IDFAHelper::keepAtMost(size_t records) {
  while (m_vecPayRecord.size() > records) {
    auto granted = std::find_if(m_vecPayRecord.begin(), m_vecPayRecord.end(), isGranted);
    m_vecPayRecord.erase(granted == m_vecPayRecord.end() ? m_vecPayRecord.begin() : granted);
  }
}

void IDFAHelper::SetPayRecord(const std::string& order) {
  if (PayRecord* record = find(order)) record->iState = kGranted;
  file_.save();
}

// The newest: in the games of earlier versions several can have one number, or none.
PayRecord* IDFAHelper::find(const std::string& order) {
  auto record = std::find_if(m_vecPayRecord.rbegin(), m_vecPayRecord.rend(),
                             [&](const PayRecord& each) { return each.strPayOrderNum == order; });
  return record == m_vecPayRecord.rend() ? nullptr : &*record;
}

bool IDFAHelper::isKnown(const std::string& order) {
  return find(order) || isPaid(order);
}

bool IDFAHelper::IsNeedRecord() const {
  return !std::all_of(m_vecPayRecord.begin(), m_vecPayRecord.end(), isGranted);
}

bool IDFAHelper::hasBoughtAt(int payDoor) const {
  return std::any_of(m_vecPayRecord.begin(), m_vecPayRecord.end(), [payDoor](const PayRecord& record) {
    return isGranted(record) && record.iPayDoor == payDoor && record.iGemCount > 0;
  });
}

IDFAHelper::Order IDFAHelper::GetPayValue(const std::string& order) {
  Order value;
  const PayRecord* record = find(order);
  if (!record) return value;
  value.isGranted = isGranted(*record);
  JniSink::getPayValue(record->strPaySignNum, value.payId, value.price, value.amount);
  return value;
}

// --- Gems for money ---

void IDFAHelper::moneyPaid(const std::string& answer) {
  if (answer.empty()) return;
  std::vector<std::string_view> fields = split(answer, ',');
  fields.resize(3);
  std::string order(fields[1]);
  if (order.empty()) order = PayBase::orderUnderWay();
  int gems = numberAt(fields[2]);
  if (gems > 0 && !order.empty() && !isKnown(order)) AddPayRecord(order, "", gems, numberAt(fields[0]));
  PayRecord* record = find(order);
  if (!record || record->iGemCount == 0 || isGranted(*record)) return;
  gems = record->iGemCount;
  giveGems(*record, record->iPayDoor == kDoublingDoor);
  file_.save();
  tellOfGems(gems);
}

void IDFAHelper::giveGems(PayRecord& record, bool mayDouble) {
  record.iState = kGranted;
  paidOrders_.insert(record.strPayOrderNum);
  int gems = record.iGemCount;
  VipLevelHelper::countMoney(gems / VipLevels::kGemsForMoney);
  int tier = tierOf(gems);
  int mark = ServerConfig::share()->getSysCfg().iPayDoubleMark[tier];
  bool doubled = mayDouble && tier != 0 && PurchaseMarks::share()->IsPayDoubleAgain(tier, mark);
  if (doubled) PurchaseMarks::share()->SetPayDoubleMark(tier, mark);
  GemHelper::share()->add(doubled ? 2 * gems : gems);
}

// Nobody is thanked for what the disk doesn't know.
void IDFAHelper::tellOfGems(int gems) {
  notice::GemsBought.post(gems);
  engine::Files::flush();
  notice::ShellToast.post(FileString::getStringByID(kGemsText));
  notice::PayAddScore.post(0);
  notice::UpdateHint.post();
}

// --- Asking which orders were paid ---

void IDFAHelper::SendPayRecord() {
  int channel = FileString::getChannelByFile();
  const ChannelConfig& switches = ServerConfig::share()->GetChannelCfg();
  if (!edition::hasOrderService(channel) || !switches.bAutoOffset || !switches.bAllOpen) return;
  ask(kRepairRequest, "web.repairBase", "/mvlkpay/servlet/RepairOrder?orderid=");
}

void IDFAHelper::SendPayRecordZQ() {
  if (!edition::hasOverseasOrderService(FileString::getChannelByFile())) return;
  ask(kOverseasRepairRequest, "web.overseasRepairBase", "/indonesia/servlet/RepairOrderServlet?orderid=");
}

void IDFAHelper::ask(int requestId, const char* host, const char* path) {
  if (m_vecPayRecord.size() >= kLongToAsk) {
    keepAtMost(m_vecPayRecord.size() - kShortenedBy);
    file_.save();
  }
  constexpr size_t kLongestList = 1024;
  std::string orders;
  for (auto record = m_vecPayRecord.rbegin(); record != m_vecPayRecord.rend(); ++record) {
    if (isGranted(*record) || record->strPayOrderNum.empty()) continue;
    orders += percentEncoded(record->strPayOrderNum) + ",";
    if (orders.size() > kLongestList) break;
  }
  std::string base = Settings::text(host);
  if (orders.empty() || base.empty()) return;
  QXHttpClient::share()->AsyncGetWebsiteContent(base + path + orders, this, requestId);
}

void IDFAHelper::CallBackAsyncHttpRes(const std::string& data, const std::string&, int requestId, int code) {
  if (code != 0) return;
  // A Wi-Fi that wants to be logged into answers everything with a page of its own.
  if (data.find('<') != std::string::npos) return;
  reportAnswered(data, requestId);
  if (requestId == kRepairRequest || requestId == kOverseasRepairRequest) repair(data, requestId);
}

void IDFAHelper::repair(const std::string& paidOrders, int requestId) {
  if (!IsNeedRecord()) return;
  int allGems = 0;
  for (std::string_view order : split(paidOrders, ',')) {
    if (order.empty()) continue;
    PayRecord* record = find(std::string(order));
    if (!record || isGranted(*record)) continue;
    giveGems(*record, record->iPayDoor != kQuickPayDoor);
    allGems += record->iGemCount;
    if (requestId == kOverseasRepairRequest) statisticGooglePay(1, record->iGemCount, record->strPayOrderNum);
  }
  if (requestId == kRepairRequest) {
    std::erase_if(m_vecPayRecord, [](PayRecord& record) { return record.iCount++ >= kMostAnswers; });
  }
  file_.save();
  if (allGems > 0) tellOfGems(allGems);
  notice::ReissueFinish.post();
}
