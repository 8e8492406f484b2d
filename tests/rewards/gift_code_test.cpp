#include <chrono>
#include <thread>

#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/base/Busy.h"
#include "engine/scene/Label.h"
#include "engine/ui/TextField.h"
#include "net/service/GameService.h"
#include "progression/bag/GemHelper.h"
#include "progression/giftcodes/GiftCodeService.h"
#include "progression/giftcodes/GiftDialog.h"
#include "progression/unused/GiftCardDialog.h"
#include "server/FishesManageServer.h"
#include "support/Listener.h"
#include "support/Stage.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

class GiftCards : public Stage {
 protected:
  GiftCards() {
    Files::write("GiftCodes.txt", "CORALREEF234 500 20\n");
    GameService::standIn();
  }
  // Writes the code into the dialog and sends it off.
  GiftCardDialog* send(const std::string& code) {
    GiftCardDialog* dialog = GiftCardDialog::create();
    layer_->add(dialog);
    pass(0.5f);
    Widget* layout = dialog->find<Widget>();
    layout->get<TextField>("TextField_9")->setText(code);
    tap(layout->get("bt_receive")->toScreen({}));
    return dialog;
  }
  void awaitAnswer() {
    while (Busy::count() > 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    pass(0.2f);
  }
  static int64_t gold() { return FishSpace::FishesManageServer::share(true)->getRealScore(); }
};

}  // namespace

TEST_F(GiftCards, PayOnceAlsoWhenTheDialogHasClosedBeforeTheAnswer) {
  Listener<const std::string&> refused(notice::GiftCodeRefused);
  int64_t before = gold();
  send("CORALREEF234")->removeFromParent();
  awaitAnswer();
  EXPECT_EQ(gold(), before + 500);
  EXPECT_EQ(GemHelper::share()->getCount(), 20);
  pass(10);  // until the waiting overlay goes by itself
  send("CORALREEF234");
  awaitAnswer();
  EXPECT_EQ(gold(), before + 500);
  EXPECT_EQ(refused.heard, 1);
}

// Without a web service the game's own service knows the codes that aren't among the game's files.
TEST_F(GiftCards, AreGoodOnThePlayersPageWhateverTheirLength) {
  const struct {
    const char* code;
    int says;
    int64_t brings;
  } kCodes[] = {
      {"coral5 ", text::kItIsYours, 10'000},   {"CORAL5", text::kCodeUsed, 0},
      {"Reef99", text::kItIsYours, 7},         {"reef99", text::kCodeWrong, 0},
      {"CORALREEF234", text::kItIsYours, 500}, {"", text::kCodeWrong, 0},
  };
  Files::append("GiftCodes.txt", "reef99 7 0\n");
  GiftDialog* page = GiftDialog::create();
  layer_->add(page);
  auto expectAnswer = [&](const char* code, int text) {
    page->find<TextField>()->setText(code);
    tap({568, 154});
    awaitAnswer();
    ASSERT_EQ(PopDialog::boxesOn(scene_.get()).size(), 1u) << code;
    EXPECT_EQ(PopDialog::boxesOn(scene_.get())[0]->find<Label>()->text(), FileString::getStringByID(text))
        << code;
    PopDialog::RemovePopDialog();
    pass(1);  // a second tap right after it wouldn't count
  };
  for (const auto& each : kCodes) {
    int64_t before = gold();
    expectAnswer(each.code, each.says);
    EXPECT_EQ(gold(), before + each.brings) << each.code;
  }
  Settings::set("tcp.host", "");
  expectAnswer("reef99", text::kNoConnection);
}

TEST_F(GiftCards, TakeNoAnswerThatIsCutShort) {
  Listener<const std::string&> refused(notice::GiftCodeRefused);
  int64_t before = gold();
  GiftCodeService* service = GiftCodeService::share();
  std::string answer(137, '\0');
  answer[130] = 1;  // 256 gold
  auto hear = [&](size_t size) {
    service->OnEventTCPSocketRead({5, 1}, answer.data(), static_cast<uint16_t>(size));
  };
  hear(137);  // nobody has asked
  for (size_t size : {0, 1, 136}) {
    service->ask("A");
    hear(size);
  }
  EXPECT_EQ(refused.heard, 3);
  EXPECT_EQ(gold(), before);
  service->ask("A");
  hear(137);
  EXPECT_EQ(gold(), before + 256);
  hear(137);  // the same answer again
  EXPECT_EQ(gold(), before + 256);
}

TEST_F(GiftCards, ArePaidAlsoWhenAnotherConnectionEndsOrAnotherCodeIsAsked) {
  Listener<const std::string&> refused(notice::GiftCodeRefused);
  int64_t before = gold();
  GiftCodeService* service = GiftCodeService::share();
  service->ask("A");
  service->OnEventTCPSocketShut();  // the connection of an earlier question
  service->OnEventTCPSocketShut();
  service->ask("B");
  std::string answer(137, '\0');
  answer[130] = 1;  // 256 gold
  for (int i = 0; i < 2; ++i) service->OnEventTCPSocketRead({5, 1}, answer.data(), 137);
  EXPECT_EQ(gold(), before + 512);
  EXPECT_EQ(refused.heard, 1);
}

TEST_F(GiftCards, TakeWhatTheWebServiceSays) {
  Listener<const std::string&> refused(notice::GiftCodeRefused);
  int64_t before = gold();
  auto hear = [](const char* answer, int code) {
    GiftCodeService::share()->CallBackAsyncHttpRes(answer, "", 0, code);
  };
  hear("", 1);  // no connection
  for (const char* answer :
       {"<html>", "[300]", R"({"iError":1,"iScore":300})", R"({"iError":2,"iScore":300})"})
    hear(answer, 0);
  EXPECT_EQ(refused.heard, 5);
  EXPECT_EQ(gold(), before);
  hear(R"({"iScore":300,"iDiamond":7})", 0);
  EXPECT_EQ(gold(), before + 300);
  EXPECT_EQ(GemHelper::share()->getCount(), 7);
}
