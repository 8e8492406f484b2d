#include "rewards/unused/NoticeStringLayer.h"

#include "core/Notices.h"
#include "rewards/news/News.h"

void NoticeStringLayer::fill() {
  if (News::text().empty()) return removeFromParent();
  write(get("Label_Notice"), News::text());
}

void NoticeStringLayer::leave() {
  Dialog::leave();
  notice::ShowNextDialog.post();
}
