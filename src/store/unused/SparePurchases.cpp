// Nothing in the game calls this: what else a seller could do, for shops that sell in other ways.
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "engine/scene/Director.h"
#include "server/Talk.h"
#include "server/messages/GameMessages.h"
#include "server/player/UserScoreHelper.h"
#include "store/purchase/PayBase.h"

namespace {
constexpr int kQuestionTag = 100;  // of the shop's question, in the running scene
}

void PayBase::DianXinPayBack(const std::string& offer) {
  std::vector<std::string_view> fields = split(offer, ',');
  fields.resize(3);
  offer_ = {numberAt(fields[0]), numberAt(fields[1]), numberAt(fields[2])};
}

void PayBase::PayConfirm() {
  PayCancel();
  pay_unify(offer_.id, offer_.price, offer_.amount, 1, m_iGoodsKind);
}

void PayBase::PayCancel() {
  if (engine::Scene* scene = engine::Director::runningScene()) scene->removeByTag(kQuestionTag);
}

bool PayBase::SendPaySuccess(const std::string& order, int money, int amount, int pearls, uint8_t id) {
  PaySuccessInfo paid;
  order.copy(paid.szText, sizeof paid.szText - 1);
  paid.payId = id;
  paid.payMoney = money;
  paid.amount = amount;
  paid.pearls = pearls;
  paid.goodsKind = m_iGoodsKind;
  ask(paid);
  return true;
}

void PayBase::OffsetSuccess(int money, int amount, int id) {
  int64_t goldBefore = ownGold();
  SendPaySuccess("", money, amount, 0, static_cast<uint8_t>(id));
  showGoods(id, goldBefore);
}

bool PayBase::isSpecialChannel() {
  constexpr int kStoreTakesMoney = 801;
  return FileString::getChannelByFile() != kStoreTakesMoney;
}
