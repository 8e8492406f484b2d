#include "progression/profile/UserInfoHelper.h"

#include <algorithm>
#include <vector>

#include "core/saved/SavedFiles.h"
#include "core/texts/TextTools.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "server/PanStatisticsHelper.h"

namespace {

constexpr const char* kHiddenName = "***";

std::string drawName() {
  constexpr std::string_view kLetters = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";
  constexpr int kLength = 8;
  std::string name;
  for (int i = 0; i < kLength; ++i) name += kLetters[engine::Random::below(kLetters.size())];
  return name;
}

// The banned words.
std::vector<std::string> readShield() {
  std::vector<std::string> words;
  std::string text = engine::Files::read("shield.txt");
  for (std::string_view word : split(text, ',')) {
    word = trimmed(word);
    if (!word.empty()) words.emplace_back(word);  // an empty word would be in every name
  }
  return words;
}

}  // namespace

UserInfoHelper* UserInfoHelper::share() {
  static auto* helper = new UserInfoHelper;
  return helper;
}

UserInfoHelper::UserInfoHelper()
    : file_(saved::kUserInfo, {{"m_cbSex", &m_cbSex},
                               {"m_iHeadDex", &m_iHeadDex},
                               {"m_NickName", &m_NickName},
                               {"m_iUserSign", &m_iUserSign}}) {
  if (!file_.load().isNull()) return;
  m_NickName = drawName();
  file_.save();
}

void UserInfoHelper::changed() {
  file_.save();
  notice::ChangeUserInfo.post();
}

void UserInfoHelper::SetSex(uint8_t sex) {
  m_cbSex = sex;
  changed();
}

int UserInfoHelper::GetHeadDex() const {
  return m_iHeadDex >= 0 && m_iHeadDex < kHeads ? m_iHeadDex : 0;
}

void UserInfoHelper::SetHeadDex(int head) {
  m_iHeadDex = head;
  changed();
}

bool UserInfoHelper::isClean(const std::string& name) {
  static const std::vector<std::string> shield = readShield();
  return std::none_of(shield.begin(), shield.end(),
                      [&name](const std::string& word) { return name.find(word) != std::string::npos; });
}

std::string UserInfoHelper::GetNickName() const {
  return isClean(m_NickName) ? m_NickName : kHiddenName;
}

void UserInfoHelper::SetNickName(const std::string& name) {
  constexpr int kUsage = 1505;
  if (name == m_NickName) return;
  m_NickName = name;
  changed();
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kRenamed, 1);
  PanStatisticsHelper::share()->useFunction(kUsage, 0);
}

void UserInfoHelper::SetUserSign(uint8_t sign) {
  m_iUserSign = sign;
  file_.save();
}
