#include <gtest/gtest.h>

#include <thread>

#include "engine/web/HttpClient.h"
#include "net/web/QXHttpClient.h"
#include "support/NewDevice.h"
#include "support/WebServer.h"

namespace {

struct Answer {
  std::string data;
  int requestId;
  int code;
  bool operator==(const Answer&) const = default;
};

struct Page : WebclientCallback {
  std::vector<Answer> answers;
  void CallBackAsyncHttpRes(const std::string& data, const std::string&, int requestId, int code) override {
    answers.push_back({data, requestId, code});
  }
};

void waitForAll() {
  for (int i = 0; i < 5000 && engine::HttpClient::pending() > 0; ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    engine::HttpClient::deliver();
  }
}

class WebTest : public testing::Test {
 protected:
  NewDevice device_;
  WebServer server_{[](const WebServer::Request& request) {
    return WebServer::answer(request.path() == "/gone" ? 404 : 200, "for " + request.path());
  }};
};

TEST_F(WebTest, ModeBodyAndFlagMakeTheRequest) {
  struct Case {
    int mode;
    std::string body;
    int getFlag;
    std::string method, header;
  };
  const std::string closed("{}\0", 3);  // some services want the zero byte
  const Case cases[] = {{0, "", 0, "GET", ""},         {0, closed, 1, "POST", ""},
                        {1, closed, 1, "GET", "json"}, {1, closed, 0, "POST", "json"},
                        {2, "", 0, "POST", "mine: 1"}, {2, "", 7, "GET", "mine: 1"}};
  Page page;
  for (const Case& each : cases) {
    QXHttpClient::share()->AsyncGetWebsiteContent(server_.address() + "/a", &page, 1, each.body, each.mode,
                                                  "mine: 1", each.getFlag);
    waitForAll();
    WebServer::Request request = server_.requests().back();
    EXPECT_TRUE(request.head.starts_with(each.method + " /a ")) << request.head;
    EXPECT_NE(request.head.find(each.header), std::string::npos) << request.head;
    EXPECT_EQ(request.body, each.method == "POST" ? each.body : "");
  }
}

TEST_F(WebTest, EveryRequestIsAnsweredOnceAndLater) {
  Page page;
  QXHttpClient* client = QXHttpClient::share();
  client->AsyncGetWebsiteContent(server_.address() + "/a", &page, 1);
  client->AsyncGetWebsiteContent(server_.address() + "/b", &page, 2);
  client->AsyncGetWebsiteContent(server_.address() + "/gone", &page, 3);
  client->AsyncGetWebsiteContent("/a host that isn't set", &page, 4);
  client->AsyncGetWebsiteContent("http://127.0.0.1:1/", &page, 5);
  EXPECT_TRUE(page.answers.empty());
  waitForAll();
  std::sort(page.answers.begin(), page.answers.end(),
            [](const Answer& a, const Answer& b) { return a.requestId < b.requestId; });
  EXPECT_EQ(page.answers, (std::vector<Answer>{
                              {"for /a", 1, 0}, {"for /b", 2, 0}, {"", 3, 404}, {"", 4, -1}, {"", 5, -1}}));
}

TEST_F(WebTest, WithdrawnRequestsAreNotAnswered) {
  QXHttpClient* client = QXHttpClient::share();
  Page page;
  {
    Page closed;
    client->AsyncGetWebsiteContent(server_.address() + "/a", &closed, 1);
  }
  client->AsyncGetWebsiteContent(server_.address() + "/a", &page, 1);
  client->AsyncGetWebsiteContent(server_.address() + "/b", &page, 2);
  EXPECT_TRUE(client->AsyncStopReq(&page, 1));
  EXPECT_FALSE(client->AsyncStopReq(&page, 1));
  client->AsyncGetWebsiteContent(server_.address() + "/c", &page, 1);
  waitForAll();
  std::sort(page.answers.begin(), page.answers.end(),
            [](const Answer& a, const Answer& b) { return a.requestId < b.requestId; });
  EXPECT_EQ(page.answers, (std::vector<Answer>{{"for /c", 1, 0}, {"for /b", 2, 0}}));
}

}  // namespace
