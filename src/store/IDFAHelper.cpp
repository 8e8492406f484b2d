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
#include "store/purchase/PurchaseMarks.h"
#include "store/purchase/Purchases.h"

namespace {

constexpr int kRepairRequest = 6;
constexpr int kOverseasRepairRequest = 8;

constexpr int kGemsText = 315;
constexpr size_t kLongestLedger = 200;
constexpr int kMostAnswers = 6;   // of the payment service; then an unconfirmed order is dropped
constexpr int kDoublingDoor = 1;  // on this page the first purchase of a pack is doubled

// Which of the packs whose first purchase is doubled has that many gems, from 1 on; 0 = none.
int tierOf(int gems) {
  static constexpr int kPacks[] = {120, 250, 680, 1280, 2680, 5880};
  const int* pack = std::find(std::begin(kPacks), std::end(kPacks), gems);
  return pack == std::end(kPacks) ? 0 : static_cast<int>(pack - kPacks) + 1;
}

// Whether the player has yet to get the gems of an order for money.
bool isOpen(const PayRecord& record) {
  return record.iGemCount > 0 && !record.isGranted;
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
                              json::number32(entry, "iState") == 1, json::number32(entry, "iCount"),
                              json::number32(entry, "iGemCount"), json::number32(entry, "iPayDoor")});
  }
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
    entry["iState"] = int{record.isGranted};
    entry["iCount"] = record.iCount;
    entry["iGemCount"] = record.iGemCount;
    entry["iPayDoor"] = record.iPayDoor;
  }
  return state;
}

// --- The ledger ---

// A full ledger drops its oldest order that was paid in gems. Orders for money are kept: the phone's shop may
// report one again years later.
void IDFAHelper::AddPayRecord(const std::string& order, const std::string& code, int gems, int payDoor) {
  if (m_vecPayRecord.size() >= kLongestLedger) {
    auto forGems = std::find_if(m_vecPayRecord.begin(), m_vecPayRecord.end(),
                                [](const PayRecord& record) { return record.iGemCount == 0; });
    if (forGems != m_vecPayRecord.end()) m_vecPayRecord.erase(forGems);
  }
  m_vecPayRecord.push_back({order, code, false, 0, gems, payDoor});
  file_.save();
}

void IDFAHelper::SetPayRecord(const std::string& order) {
  if (PayRecord* record = find(order)) record->isGranted = true;
  file_.save();
}

// The newest order with that number: saved games of earlier versions can have several. Without a number, the
// newest order for money.
PayRecord* IDFAHelper::find(const std::string& order) {
  auto record = std::find_if(m_vecPayRecord.rbegin(), m_vecPayRecord.rend(), [&](const PayRecord& each) {
    return order.empty() ? each.iGemCount > 0 : each.strPayOrderNum == order;
  });
  return record == m_vecPayRecord.rend() ? nullptr : &*record;
}

bool IDFAHelper::IsNeedRecord() const {
  return std::any_of(m_vecPayRecord.begin(), m_vecPayRecord.end(), isOpen);
}

bool IDFAHelper::hasBoughtAt(int payDoor) const {
  return std::any_of(m_vecPayRecord.begin(), m_vecPayRecord.end(), [payDoor](const PayRecord& record) {
    return record.isGranted && record.iPayDoor == payDoor && record.iGemCount > 0;
  });
}

IDFAHelper::Order IDFAHelper::GetPayValue(const std::string& order) {
  Order value;
  const PayRecord* record = find(order);
  if (!record) return value;
  value.isGranted = record->isGranted;
  JniSink::getPayValue(record->strPaySignNum, value.payId, value.price, value.amount);
  return value;
}

// --- Gems for money ---

void IDFAHelper::moneyPaid(const std::string& answer) {
  if (answer.empty()) return;
  std::vector<std::string_view> fields = split(answer, ',');
  fields.resize(3);
  std::string order(fields[1]);
  int gems = numberAt(fields[2]);
  if (gems > 0 && !isKnown(order)) AddPayRecord(order, "", gems, numberAt(fields[0]));
  giveGems(order);
}

// Returns how many gems were ordered; 0 when the order isn't open, for instance because they came already.
int IDFAHelper::giveGems(const std::string& order) {
  PayRecord* record = find(order);
  if (!record || !isOpen(*record)) return 0;
  record->isGranted = true;
  int gems = record->iGemCount;
  VipLevelHelper::countMoney(gems / VipLevels::kGemsForMoney);
  int tier = tierOf(gems);
  int mark = ServerConfig::share()->getSysCfg().iPayDoubleMark[tier];
  bool doubled =
      record->iPayDoor == kDoublingDoor && tier != 0 && PurchaseMarks::share()->IsPayDoubleAgain(tier, mark);
  if (doubled) PurchaseMarks::share()->SetPayDoubleMark(tier, mark);
  GemHelper::share()->add(doubled ? 2 * gems : gems);
  file_.save();
  notice::GemsBought.post(gems);
  engine::Files::flush();  // saved before the player is thanked
  notice::ShellToast.post(FileString::getStringByID(kGemsText));
  notice::PayAddScore.post(0);
  return gems;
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
  constexpr size_t kLongestList = 1024;
  std::string orders;
  for (auto record = m_vecPayRecord.rbegin(); record != m_vecPayRecord.rend(); ++record) {
    if (!isOpen(*record)) continue;
    orders += percentEncoded(record->strPayOrderNum) + ",";
    if (orders.size() > kLongestList) break;
  }
  std::string base = Settings::text(host);
  if (orders.empty() || base.empty()) return;
  QXHttpClient::share()->AsyncGetWebsiteContent(base + path + orders, this, requestId);
}

void IDFAHelper::CallBackAsyncHttpRes(const std::string& data, const std::string&, int requestId, int code) {
  if (code != 0) return;
  // The login page of a public Wi-Fi answers every request with HTML.
  if (data.find('<') != std::string::npos) return;
  reportAnswered(data, requestId);
  if (requestId == kRepairRequest || requestId == kOverseasRepairRequest) repair(data, requestId);
}

void IDFAHelper::repair(const std::string& paidOrders, int requestId) {
  if (!IsNeedRecord()) return;
  for (std::string_view paid : split(paidOrders, ',')) {
    if (paid.empty()) continue;
    std::string order(paid);
    int gems = giveGems(order);
    if (gems > 0 && requestId == kOverseasRepairRequest) statisticGooglePay(1, gems, order);
  }
  if (requestId == kRepairRequest) {
    std::erase_if(m_vecPayRecord,
                  [](PayRecord& record) { return isOpen(record) && record.iCount++ >= kMostAnswers; });
    file_.save();
  }
  notice::ReissueFinish.post();
}
