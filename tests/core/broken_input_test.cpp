#include <gtest/gtest.h>

#include "support/NewDevice.h"
#include "support/Readers.h"

namespace {

// What is left of files after a full disk, a cut download, a foreign editor or a curious player.
TEST(BrokenInput, HarmsNoReader) {
  const std::string long999(999, '9');
  const std::string inputs[] = {
      "",
      std::string(1, '\0'),
      "\xEF\xBB\xBF",
      "\xFF\xFE",
      "\n",
      "\r\n\r\n",
      "[",
      "[]",
      "[a",
      "]",
      "=",
      "[a]\n=",
      "[a]\na=",
      "a=1",
      "[b]\na=" + long999,
      "[b]\na=-" + long999,
      "[b]\na=" + std::string(100000, ','),
      "[0]\nPLIST_NAME=" + std::string(300, 'x') + "\nPOINT_INFO=1,2|3|,,,|-" + long999 +
          ",1,1\nLIFE_GOLD_VALUE=9,1\nFRAME_PREFIX=,\nFISHKIND=300,-1\nTIME=" + long999 + "\nRATE=-5",
      "{",
      "null",
      "7",
      "[]",
      "\"a\"",
      "{\"a\":" + long999 + "}",
      "{\"a\":[{\"a\":{}},[],null,-1e999]}",
      R"({"m_iNowGold":-9223372036854775807,"ControlPoint":[{"bOpen":true,"iOpenScore":-9223372036854775807,
          "iCloseScore":9223372036854775807}],"iFireCount":2147483647,"iPlayDayCount":2147483647,"m_emLast":-99})",
      "[8]\nCount=2147483647\nOpenMinRate=-2147483648\nOpenMaxRate=2147483647\nPayGive="
      "2147483647\nOpenMinGold=5",
      "{\"language\":[1]}",
      "{\"language\":1e300,\"channel\":\"x\"}",
      std::string(100000, '['),
      "%",
      "%%%s%n%" + long999 + "d",
      "\xF7",
      "\xA1",
      "1|2|3",
      "||||||||||",
      long999 + "|" + long999 + "|-1|" + long999 + "|0|0|0|0",
      "<plist><dict><key>frames</key><dict><key>a</key><dict><key>frame</key><string>{{-1,0},{nan,1e39}}</"
      "string>"
      "</dict><key>b</key><true/></dict></dict></plist>",
      "<plist>" + std::string(100000, '<') + "a>",
      "delay 1e-30\nframes any##########################.png 0 999999999",
      "0,0,0\n" + long999 + "," + long999 + "," + long999 + "\n,,\n",
      "1\t2\t3\t4\t5\n-1 -1 -1 -1\n",
      "2026-02-31 99:99:99",
      "any.dat\nany.dat\n/\n..\n5.dat\n",
      std::string("\x66\x00\x08\x00\x00\x00\x00\x00", 8),
      std::string("\x66\x00\xFF\xFF\x00\x00\x00\x00", 8),
      std::string(9000, '\x66'),
  };
  NewDevice device;
  for (const Reader& reader : allReaders()) {
    SCOPED_TRACE(reader.name);
    for (const std::string& input : inputs) reader.read(input);
  }
}

}  // namespace
