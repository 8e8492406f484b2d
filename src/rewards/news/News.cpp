#include "rewards/news/News.h"

#include "core/saved/Md5.h"
#include "core/texts/FileString.h"
#include "core/texts/GbkToUtf8.h"
#include "core/texts/TextTools.h"
#include "engine/files/Files.h"
#include "engine/files/KeyValueStore.h"

namespace {
constexpr const char* kReadKey = "NewsRead";
}

std::string News::text() {
  constexpr size_t kLongest = 10'000;  // bytes; more than that is no news
  std::string text = engine::Files::read(FileString::getNoticeString());
  if (text.empty() || text.size() > kLongest) text = engine::Files::read("NoticeString.txt");
  return std::string(trimmed(GbkToUtf8::ConvertGBKToUtf8(text)));
}

bool News::isUnread() {
  std::string read = engine::KeyValueStore::text(kReadKey);
  if (read.empty()) setRead();
  return !read.empty() && read != md5_str(text());
}

void News::setRead() {
  engine::KeyValueStore::setText(kReadKey, md5_str(text()));
}
