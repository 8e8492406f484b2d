#include "ui/login/GameTitle.h"

#include "core/Editions.h"
#include "core/texts/FileString.h"
#include "store/IDFAHelper.h"

namespace {

constexpr int kOtherScriptCountry = 7;

}  // namespace

GameTitle GameTitle::ofThisEdition() {
  if (FileString::getCountryByFile() == kOtherScriptCountry)
    return {"Img_GameLoadLayer_LOGO_7.png", true, 0.5f};
  if (FileString::getChannelByFile() == edition::kOtherName)
    return {"Img_GameLoadLayer_LOGO_MaJia.png", true, 1};
  if (IDFAHelper::share()->getIsQuorvel()) return {"Img_GameLoadLayer_LOGO_2.png", true, 0.8f};
  if (FileString::getChannelByFile() == edition::kPartner)
    return {"Img_GameLoadLayer_LOGO_9.png", false, 0.5f};
  return {"Img_GameLoadLayer_LOGO.png", false, 0.5f};
}
