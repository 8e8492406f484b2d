#include "progression/profile/UserInfoLayer.h"

#include <algorithm>

#include "app/bridge/JniSink.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "core/texts/Texts.h"
#include "engine/ui/DigitText.h"
#include "engine/ui/LoadingBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/PropLook.h"
#include "progression/bag/UsePropLayer.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/profile/UserHeadLayer.h"
#include "progression/profile/UserInfoHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "server/CLobbyDataSink.h"
#include "server/ServerConfig.h"
#include "server/player/VipLevels.h"
#include "ui/DialogWords.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kBadNameText = 494;

enum Sex : uint8_t { kGirl = 0, kBoy = 1 };

constexpr int kColumns = 4;
constexpr float kCell = 104;  // points from cell to cell

constexpr PropType kExchangePoints = 18;

int countOf(PropType type) {
  return type == kExchangePoints ? ExchangeHelper::share()->getRScore()
                                 : SkillPropHelper::share()->GetPropCount(type);
}

// The things that the bag shows, even if the player has none of them. Packs, which can be opened, are shown
// only while he has some. Skills stand together.
std::vector<PropType> shownProps() {
  std::vector<PropType> props;
  for (int place = 0; place < SkillPropHelper::kProps; ++place) {
    PropType type = SkillPropHelper::share()->GetPropInfo(place).type;
    if (type == kExchangePoints && !ServerConfig::share()->isShowExchange()) continue;
    bool isMissingPack = PropLook::canBeOpened(type) && countOf(type) == 0;
    if (!isMissingPack && *PropLook::of(type).picture) props.push_back(type);
  }
  auto skill3 = std::find(props.begin(), props.end(), prop::kSkill3);
  auto afterSkill6 = std::find(props.begin(), props.end(), prop::kSkill6) + 1;
  if (skill3 > afterSkill6) std::rotate(afterSkill6, skill3, skill3 + 1);
  return props;
}

}  // namespace

UserInfoLayer::UserInfoLayer() : Dialog("UserInfoLayer.json") {
  closeBy("Btn_Public_Close");
  on("Btn_UserInfo_Head", &UserInfoLayer::chooseHead);
  on("Btn_UserInfo_Change", &UserInfoLayer::changeName);
  on("Btn_UserInfo_Copy", &UserInfoLayer::copyId);
  on("Btn_UserInfo_Girl", &UserInfoLayer::beGirl);
  on("Btn_UserInfo_Boy", &UserInfoLayer::beBoy);
  on("PropType", &UserInfoLayer::openProp);
  on("TextField_NickName", &UserInfoLayer::touchTextFieldEvent);
  notice::ChangeUserInfo.listen({this, &UserInfoLayer::onChangeUserInfo});
  notice::UpdateProp.listen({this, &UserInfoLayer::onUpdateProp});
}

void UserInfoLayer::registerWords() {
  DialogWords::openWithGold("UserInfoLayer", &UserInfoLayer::SetUserScore);
}

void UserInfoLayer::fill() {
  id_ = JniSink::share()->getIDFA();
  name_ = UserInfoHelper::share()->GetNickName();
  write(get("TextField_NickName"), name_);
  write(get("UILabel_UserInfo_ID"), id_);
  write(get("Num_UserInfo_Score"), score_);
  GameScoreProxy::share()->addLabelAtlas(GameScoreProxy::ownScore(), get<DigitText>("Num_UserInfo_Score"));
  write(get("Num_UserInfo_Gem"), GemHelper::share()->getCount());
  onChangeUserInfo();
  showVip();
  showMedal();
  onUpdateProp();
}

void UserInfoLayer::destroy() {
  if (!isClosing()) storeName();
  Dialog::destroy();
}

void UserInfoLayer::onChangeUserInfo() {
  UserInfoHelper* user = UserInfoHelper::share();
  showPicture(get("Img_UserInfo_Head"), UserHeadLayer::pictureOf(user->look()));
  get("Btn_UserInfo_Girl")->setBright(user->GetSex() != kGirl);
  get("Btn_UserInfo_Boy")->setBright(user->GetSex() != kBoy);
}

void UserInfoLayer::showVip() {
  VipLevelHelper* vip = VipLevelHelper::share();
  int level = vip->getVipLevel();
  int begin = VipLevelHelper::getMoneyByLevel(level);
  int have = vip->getPayMoney() - begin;
  int need = std::max(VipLevelHelper::getMoneyByLevel(vip->getNextVipLevel()) - begin, 1);
  if (level == VipLevelHelper::kHighestLevel) need = have;
  showPicture(get("Img_UserInfo_Vip"), FileString::fill("Img_Public_Vip%d.png", {level}));
  int percent = need == 0 ? 100 : static_cast<int>(std::clamp<int64_t>(have * int64_t{100} / need, 0, 100));
  get<LoadingBar>("Img_UserInfo_Progress")->setPercent(percent);
  auto gems = [](int money) { return grouped(int64_t{money} * VipLevels::kGemsForMoney); };
  write(get("Label_Vip"), FileString::fill("%s/%s", {gems(have), gems(need)}));
}

void UserInfoLayer::showMedal() {
  MedalLevelHelper* medals = MedalLevelHelper::share();
  int level = medals->getMedalLevel();
  write(get("Img_UserInfo_Medal"), FileString::getStringByID(text::kFirstMedalName + level));
  showPicture(get("Icon_UserInfo_Medal"), FileString::fill("Medal%d.png", {level}));
  write(get("Num_UserInfo_Frution"), medals->getMedalScore(kOwnChair));
}

void UserInfoLayer::onUpdateProp() {
  bag_ = shownProps();
  auto* view = get<ScrollView>("ScrollView_MyBag");
  float rows = static_cast<float>((bag_.size() + kColumns - 1) / kColumns);
  view->growInner({view->size().width, std::max(rows * kCell, view->size().height)});
  setRows("PropType", bag_.size(), &UserInfoLayer::fillCell);
}

void UserInfoLayer::fillCell(Widget* cell, int place) {
  PropType type = bag_[place];
  int rows = (static_cast<int>(bag_.size()) + kColumns - 1) / kColumns;
  float top = std::max(rows * kCell, get("ScrollView_MyBag")->size().height);
  cell->setPosition({(place % kColumns + 0.5f) * kCell, top - (place / kColumns + 0.5f) * kCell});
  showPicture(cell->get("Img_Icon"), PropLook::of(type).picture);
  int count = countOf(type);
  write(cell->get("Num_Count"), count);
  // Things that the player doesn't have are pale.
  cell->get("Img_Icon")->setOpacity(count > 0 ? 255 : 90);
}

void UserInfoLayer::beGirl() {
  UserInfoHelper::share()->SetSex(kGirl);
}

void UserInfoLayer::beBoy() {
  UserInfoHelper::share()->SetSex(kBoy);
}

void UserInfoLayer::chooseHead() {
  openOver(this, UserHeadLayer::create());
}

void UserInfoLayer::openProp(int place) {
  if (place < 0 || place >= static_cast<int>(bag_.size())) return;
  UsePropLayer* prop = UsePropLayer::create();
  prop->setUserScore(score_);
  prop->SetPropType(bag_[place]);
  openOver(this, prop);
}

void UserInfoLayer::copyId() {
  JniSink::share()->CopyText(id_);
  PopDialog::say(text::kCopied);
}

void UserInfoLayer::changeName() {
  get<TextField>("TextField_NickName")->openKeyboard();
}

// The player may type anything; a name with a banned word in it is refused when he has finished.
void UserInfoLayer::touchTextFieldEvent(TextField* field, TextFieldEvent event) {
  if (event != TextFieldEvent::Detached) return;
  if (UserInfoHelper::isClean(field->text())) return storeName();
  PopDialog::say(kBadNameText);
  field->openKeyboard();
}

// Saves only a name that the player has written: the name shown may be hidden behind stars.
void UserInfoLayer::storeName() {
  std::string written = get<TextField>("TextField_NickName")->text();
  if (written.empty() || written == name_ || !UserInfoHelper::isClean(written)) return;
  name_ = written;
  UserInfoHelper::share()->SetNickName(written);
}
