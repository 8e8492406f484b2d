#include "progression/bag/PropLook.h"

#include <algorithm>
#include <iterator>

namespace {

struct Entry {
  PropType type;
  PropLook look;
};
constexpr Entry kLooks[] = {
    {0, {"Btn_Public_Skill_4.png", 470}},        {1, {"Btn_Public_Skill_1.png", 471}},
    {2, {"Btn_Public_Skill_6.png", 472}},        {3, {"Img_UserInfo_SkillBag.png", 473}},
    {4, {"Img_UserInfo_Box0.png", 474}},         {5, {"Img_UserInfo_Box1.png", 475}},
    {6, {"Img_UserInfo_Box2.png", 476}},         {7, {"Img_UserInfo_Box3.png", 477}},
    {9, {"Img_UserInfo_Vip0.png", 479}},         {10, {"Img_UserInfo_Vip1.png", 480}},
    {11, {"Img_UserInfo_Vip2.png", 481}},        {12, {"Img_UserInfo_Vip3.png", 482}},
    {13, {"Img_UserInfo_Vip4.png", 483}},        {14, {"Img_UserInfo_SeaLottery.png", 484}},
    {15, {"Img_UserInfo_Lottery0.png", 485}},    {16, {"Img_UserInfo_Lottery1.png", 486}},
    {17, {"Img_UserInfo_Lottery2.png", 487}},    {18, {"Img_UserInfo_RB.png", 488}},
    {19, {"Img_UserInfo_Dirll_0.png", 489}},     {20, {"Img_UserInfo_Dirll_1.png", 489}},
    {21, {"Img_UserInfo_Dirll_2.png", 489}},     {22, {"Img_UserInfo_Dirll_3.png", 489}},
    {23, {"Img_YachtMain_6.png", 603}},          {28, {"Img_UserInfo_Lottery.png", 607}},
    {57, {"Img_UserInfo_Submarine_0.png", 604}}, {58, {"Img_UserInfo_Submarine_1.png", 605}},
    {59, {"Img_UserInfo_Submarine_2.png", 606}}, {60, {"Btn_Public_Skill_3.png", 602}}};

}  // namespace

PropLook PropLook::of(PropType type) {
  const Entry* entry = std::find_if(std::begin(kLooks), std::end(kLooks),
                                    [=](const Entry& known) { return known.type == type; });
  return entry == std::end(kLooks) ? PropLook{} : entry->look;
}

bool PropLook::canBeOpened(PropType type) {
  return type == prop::kSkillPackage || (type >= 9 && type <= 13) || (type >= 15 && type <= 17);
}
