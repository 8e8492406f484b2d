#include <SDL.h>
#include <gtest/gtest.h>
#include <json/json.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <string_view>

#include "TestFolders.h"
#include "engine/base/Text.h"
#include "engine/draw/Font.h"
#include "engine/draw/LineBreaks.h"
#include "engine/files/Files.h"

using namespace engine;

namespace {

TEST(Letters, LinesEndWhereTheLanguageAllowsIt) {
  struct Case {
    std::u32string text;
    size_t fitting, end;
  };
  for (const Case& each : {Case{U"a blue fish", 8, 7},
                           {U"a blue fish", 6, 6},   // before the blank
                           {U"bluefish", 4, 4},      // no line is long enough for it
                           {U"大鱼来了。", 4, 3},    // a full stop begins no line
                           {U"大鱼（大）", 3, 2},    // nor does a bracket end one
                           {U"ปลา\u200Bใหญ่", 6, 4},  // at the translator's zero-width space
                           {U"เก่งมาก", 1, 3},        // a vowel, its consonant and the mark above it
                           {U"ស្ត្រី", 2, 6}}) {        // two consonants below the first
    EXPECT_EQ(LineBreaks::lineEnd(each.text, 0, each.fitting), each.end);
  }
}

TEST(Letters, EveryLanguageCanBeWritten) {
  Files::setRoot(BUILD_FOLDER);
  Font* font = Font::find("", 20);
  ASSERT_TRUE(font);
  EXPECT_FALSE(font->has("\u0915"));  // the game isn't translated into Hindi
  for (const auto& file : std::filesystem::directory_iterator(SOURCE_FOLDER "/resources/lumaroke/string")) {
    if (file.path().extension() != ".json") continue;
    Json::Value texts;
    std::ifstream(file.path()) >> texts;
    for (const std::string& number : texts.getMemberNames()) {
      std::string text = texts[number].asString();
      EXPECT_TRUE(font->has(text)) << file.path().filename() << ' ' << number << ": " << text;
    }
  }
}

// Two letters drawn alike turn "wait" into "don't".
TEST(Letters, EveryVietnameseLetterIsSeenAsItself) {
  Files::setRoot(BUILD_FOLDER);
  for (const char* name : {"", "thick"}) {
    Font* font = Font::find(name, 48);
    ASSERT_TRUE(font);
    std::map<std::string, std::string> known;  // by picture
    for (char32_t letter :
         std::u32string_view(U"aàáảãạăằắẳẵặâầấẩẫậeèéẻẽẹêềếểễệiìíỉĩịoòóỏõọôồốổỗộơờớởỡợuùúủũụưừứửữựyỳýỷỹỵdđ"
                             U"AÀÁẢÃẠĂẰẮẲẴẶÂẦẤẨẪẬEÈÉẺẼẸÊỀẾỂỄỆIÌÍỈĨỊOÒÓỎÕỌÔỒỐỔỖỘƠỜỚỞỠỢUÙÚỦŨỤƯỪỨỬỮỰYỲÝỶỸỴDĐ")) {
      std::string text = toUtf8({letter});
      Font::Drawn drawn = font->draw({text}, 0);
      ASSERT_TRUE(drawn.picture) << text;
      std::string picture(static_cast<const char*>(drawn.picture->pixels),
                          static_cast<size_t>(drawn.picture->pitch * drawn.picture->h));
      auto [same, isNew] = known.try_emplace(picture, text);
      EXPECT_TRUE(isNew) << text << " looks like " << same->second;
      EXPECT_EQ(drawn.height, font->height("o", 1)) << text;
    }
  }
}

// Marks above capital letters reach higher than the font's own ascent says.
TEST(Letters, HighMarksAreSeenWhole) {
  Files::setRoot(BUILD_FOLDER);
  Font* font = Font::find("", 48);
  ASSERT_TRUE(font);
  Font::Drawn plain = font->draw({"A"}, 0);
  Font::Drawn marked = font->draw({"\u1EAA"}, 0);  // A with circumflex and tilde
  EXPECT_GT(marked.layerHeight, plain.layerHeight + 10);
  EXPECT_EQ(marked.top + marked.layerHeight, plain.top + plain.layerHeight);  // on the same baseline
  EXPECT_LT(marked.top, 0);
}

// A full-width mark has a blank half behind it. With that, a centred caption would stand too far left.
TEST(Letters, NoBlankStandsBehindTheLastChineseMark) {
  Files::setRoot(BUILD_FOLDER);
  Font* font = Font::find("", 48);
  ASSERT_TRUE(font);
  EXPECT_EQ(font->width("转！"), 48 + 24);
  EXPECT_EQ(font->width("转！转"), 3 * 48);
}

}  // namespace
