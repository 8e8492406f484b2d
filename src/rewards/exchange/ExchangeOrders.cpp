// Prizes that are ordered with a phone number.
#include <algorithm>

#include "app/bridge/JniSink.h"
#include "core/DateHelper.h"
#include "core/config/Settings.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "core/texts/Texts.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "rewards/exchange/ExchangeHelper.h"

namespace {

constexpr int kNotConfirmedText = 668;
constexpr int kRankNotConfirmedText = 669;
constexpr int kOrderQuery = 100;  // id of the request for an order's state; an order's own id is its prize

// The types of prizes: 0 to 5 of the exchange itself, 6 of the match ranks, and those of the events.
constexpr int kLastOwn = 5;
constexpr int kMatchRank = 6;
constexpr int kFirstOfEvents = 10;
constexpr int kFirstOfBallMatch = 16;
constexpr int kFirstOfPhones = 22;
constexpr int kFirstOfPhoneDays = 29;
constexpr int kLastOfEvents = 31;

bool isOfEvent(int type) {
  return type >= kFirstOfEvents && type <= kLastOfEvents;
}

std::string orderNumber() {
  constexpr int kLetters = 15;
  std::string number;
  for (int i = 0; i < kLetters; ++i) number += static_cast<char>('A' + engine::Random::below(26));
  return number;
}

std::string device() {
  return percentEncoded(JniSink::share()->getIDFA());
}

// The phone event's service takes a JSON object, which follows on the line below the address.
std::string phoneOrder(const ExchangeRecord& record) {
  Json::Value order;
  order["userId"] = JniSink::share()->getIDFA();
  order["phone"] = record.strTel;
  order["orderid"] = record.strNum;
  order["type"] = record.iType < kFirstOfPhoneDays ? 2 : 1;
  order["goodsName"] = GetPrzieName(record.iType);
  order["price"] = 0;
  return Settings::text("web.awardBase") + "/awardLog/addAwardLog\n" + json::write(order);
}

// Each event has a service of its own.
std::string orderRequest(const ExchangeRecord& record, int points, int money) {
  std::string phone = percentEncoded(record.strTel);
  int channel = FileString::getChannelByFile();
  if (record.iType >= kFirstOfPhones) return phoneOrder(record);
  if (record.iType >= kFirstOfBallMatch) {
    return Settings::text("web.awardLogBase") +
           engine::format("/sjbReveiceAward/addReceiveAwardLog?userId=%s&phone=%s&orderId=%s&awardName=%d",
                          device().c_str(), phone.c_str(), record.strNum.c_str(), record.iType);
  }
  if (record.iType >= kFirstOfEvents) {
    return Settings::text("web.rankBase") +
           engine::format(
               "/rankQianScore/award?orderid=%s&userid=%s&channelid=%d&constel=%s&awardtype=%d"
               "&exchangetype=%d",
               record.strNum.c_str(), device().c_str(), channel, phone.c_str(), record.iType,
               record.ExchangeType);
  }
  return Settings::text("web.orderBase") +
         engine::format(
             "/order/addExchangeOrder?orderid=%s&openid=%s&prizeid=%d&channelid=%d&constel=%s"
             "&Rscore=%d&Rmoney=%d&exchangetype=%d",
             record.strNum.c_str(), device().c_str(), record.iType, channel, phone.c_str(), points, money,
             record.ExchangeType);
}

}  // namespace

bool ExchangeHelper::exchange(int type, const std::string& tel) {
  if (type == 7) type = 0;
  if (type < 0 || (type > kMatchRank && !isOfEvent(type))) return false;
  ExchangeRecord record;
  record.strTime = DateHelper::FormatToDay(DateHelper::now());
  record.iType = type;
  record.strNum = orderNumber();
  record.iState = ExchangeRecord::kPending;
  record.strTel = tel;
  record.ExchangeType = m_iExchangeType;
  records_.push_back(record);
  file_.save();
  request_ = orderRequest(record, m_iRScore, m_iPayMoney);
  notice::ShowPrizeInfo.post(type);
  return true;
}

ExchangeRecord* ExchangeHelper::firstIn(ExchangeRecord::State state) {
  auto record = std::find_if(records_.begin(), records_.end(),
                             [state](const ExchangeRecord& each) { return each.iState == state; });
  return record == records_.end() ? nullptr : &*record;
}

bool ExchangeHelper::isNoSend() const {
  return std::any_of(records_.begin(), records_.end(),
                     [](const ExchangeRecord& record) { return record.iState == ExchangeRecord::kPending; });
}

void ExchangeHelper::cancelOrder() {
  ExchangeRecord* order = firstIn(ExchangeRecord::kPending);
  if (!order) return;
  records_.erase(records_.begin() + (order - records_.data()));
  file_.save();
}

ExchangeRecord* ExchangeHelper::getRecordByOrderID(const std::string& order) {
  auto record = std::find_if(records_.begin(), records_.end(),
                             [&order](const ExchangeRecord& each) { return each.strNum == order; });
  return record == records_.end() ? nullptr : &*record;
}

bool ExchangeHelper::sendExchange() {
  const ExchangeRecord* order = firstIn(ExchangeRecord::kPending);
  if (!order) return true;
  if (order->iType <= kLastOwn && !checkExchange(order->iType)) return false;
  request_ = orderRequest(*order, m_iRScore, m_iPayMoney);
  return true;
}

void ExchangeHelper::checkRecord() {
  const ExchangeRecord* order = firstIn(ExchangeRecord::kConfirmed);
  if (!order) return;
  request_ = Settings::text("web.orderBase") + "/order/queryExchangeOrderId?orderid=" + order->strNum;
}

void ExchangeHelper::addRScoreTest(int n) {
  addRScore(n);
  addPayMoney(n);
  request_ = Settings::text("web.orderBase") +
             engine::format("/mvlkpay/servlet/ExchangeServlet?type=testpay&money=%d&openid=%s", n * 100,
                            device().c_str());
}

void ExchangeHelper::CallBackAsyncHttpRes(const std::string& data, const std::string&, int requestId,
                                          int code) {
  if (code != 0) return notice::ExchangeError.post(text::kNoConnection);
  Json::Value answer = json::parse(data);
  if (!answer.isObject()) return;
  if (requestId != kOrderQuery) return orderAnswered(answer);
  ExchangeRecord* record = getRecordByOrderID(json::text(answer, "orderid"));
  if (!record || json::number32(answer, "status") != 1) return;
  record->iState = ExchangeRecord::kCompleted;
  file_.save();
}

void ExchangeHelper::orderAnswered(const Json::Value& answer) {
  ExchangeRecord* record = getRecordByOrderID(json::text(answer, "orderid"));
  bool isOwn = !record || record->ExchangeType == 0;
  if (json::text(answer, "success", "N") != "Y") {
    return notice::ExchangeError.post(isOwn ? kNotConfirmedText : kRankNotConfirmedText);
  }
  // The points are taken with the first answer only.
  if (!record || record->iState != ExchangeRecord::kPending) return;
  record->strTime = json::text(answer, "ordertime", record->strTime);
  record->iState = ExchangeRecord::kConfirmed;
  if (isOwn && record->iType <= kLastOwn) {
    m_iPayMoney = std::max(json::number32(answer, "money", m_iPayMoney), 0);
    changeRScore(m_iRScore - getExchangePrize(record->iType).iCost);
  }
  file_.save();
  notice::ExchangeSuccess.post();
}
