#include "ui/SoonPage.h"

#include "core/Notices.h"

void SoonPage::fill() {
  notice::SelectPage.listen({this, &SoonPage::leaveFor});
}

void SoonPage::leaveFor() {
  notice::SelectPageFinish.post();
  destroy();
}
