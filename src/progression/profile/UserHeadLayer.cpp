#include "progression/profile/UserHeadLayer.h"

#include "core/texts/FileString.h"
#include "progression/profile/UserInfoHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "ui/PopDialog.h"

namespace {
constexpr int kFirstForVips = 3;
constexpr int kOnlyForVipsText = 143;
}  // namespace

std::string UserHeadLayer::pictureOf(int look) {
  constexpr int kBoys = UserInfoHelper::kBoys;
  return FileString::fill(look < kBoys ? "Img_Public_HeadGirl%d.png" : "Img_Public_HeadBoy%d.png",
                          {look % kBoys});
}

void UserHeadLayer::fill() {
  UserInfoHelper* user = UserInfoHelper::share();
  for (int head = 0; head < UserInfoHelper::kHeads; ++head) {
    engine::Widget* button = get("Btn_UserHead_{}", head);
    showPicture(button->get("Img_UserHead"), pictureOf(user->GetSex() * UserInfoHelper::kBoys + head));
    button->get("Img_Vip")->setVisible(head >= kFirstForVips && !VipLevelHelper::share()->CheckVipHead());
    button->setBright(head != user->GetHeadDex());  // the chosen one shows its other picture, which is golden
  }
}

void UserHeadLayer::choose(int head) {
  if (head < kFirstForVips || VipLevelHelper::share()->CheckVipHead()) {
    UserInfoHelper::share()->SetHeadDex(head);
  } else {
    PopDialog::say(kOnlyForVipsText);
  }
  destroy();
}
