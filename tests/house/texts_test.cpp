#include <gmock/gmock.h>
#include <json/json.h>

#include <fstream>
#include <string>
#include <vector>

#include "TestFolders.h"

// Every language says what English says. Where a text is filled with numbers and names, they come in the same
// order; a place-holder more or less would show the player "%d", or the wrong number.

namespace {

using testing::IsEmpty;

constexpr int kEnglish = 3;
constexpr int kTables[] = {0, 2, 4, 5, 6, 9};

Json::Value read(int table) {
  std::ifstream file(SOURCE_FOLDER "/resources/lumaroke/string/string" + std::to_string(table) + ".json");
  Json::Value texts;
  std::string problem;
  if (file && !Json::parseFromStream(Json::CharReaderBuilder(), file, &texts, &problem))
    ADD_FAILURE() << table << ": " << problem;
  return texts;
}

// The place-holders and line breaks of a text: "%s of %02d\n" -> "%s %02d \n". Like the game, it takes a
// percent sign before anything else for a plain character.
std::string filledParts(const std::string& text) {
  std::string parts;
  for (size_t i = 0; i < text.size(); ++i) {
    if (text[i] == '\n') parts += "\\n ";
    if (text[i] != '%') continue;
    size_t kind = text.find_first_not_of("-+#0123456789.lhqjzt", i + 1);
    if (kind == std::string::npos || std::string("diufsc").find(text[kind]) == std::string::npos) continue;
    parts += text.substr(i, kind - i + 1) + " ";
    i = kind;
  }
  return parts;
}

TEST(House, EveryLanguageSaysWhatEnglishSays) {
  const Json::Value english = read(kEnglish);
  ASSERT_GT(english.size(), 1000u);
  for (int table : kTables) {
    const Json::Value texts = read(table);
    std::vector<std::string> unknown, missing, different;
    for (const std::string& number : texts.getMemberNames()) {
      if (!english.isMember(number)) {
        unknown.push_back(number);
      } else if (filledParts(texts[number].asString()) != filledParts(english[number].asString())) {
        different.push_back(number + ": " + filledParts(english[number].asString()));
      }
    }
    for (const std::string& number : english.getMemberNames()) {
      if (texts[number].asString().empty()) missing.push_back(number);
    }
    EXPECT_THAT(unknown, IsEmpty()) << "string" << table << ".json has texts that English lacks";
    EXPECT_THAT(different, IsEmpty()) << "string" << table << ".json has other place-holders or lines";
    EXPECT_THAT(missing, IsEmpty()) << "string" << table << ".json lacks texts";
  }
}

}  // namespace
