#include <gtest/gtest.h>

#include <chrono>
#include <fstream>
#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "engine/files/Files.h"
#include "engine/shell/Shell.h"
#include "engine/sound/Sound.h"
#include "engine/web/HttpClient.h"
#include "support/TemporaryFolder.h"

using namespace engine;

namespace {

struct Asker : Object {
  std::vector<HttpResponse> answers;
  void answered(const HttpResponse& response) { answers.push_back(response); }

  void ask(const std::string& url) {
    HttpRequest request;
    request.url = url;
    request.tag = "probe";
    answers.clear();
    HttpClient::send(request, {this, &Asker::answered});
    EXPECT_TRUE(answers.empty());
    for (int i = 0; i < 500 && HttpClient::pending() > 0; ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
      HttpClient::deliver();
    }
    HttpClient::deliver();
  }
};

// Half a second of a quiet tone, 8 bit, 8000 Hz.
std::string wave() {
  std::string bytes("RIFF\x24\0\0\0WAVEfmt \x10\0\0\0\x01\0\x01\0\x40\x1f\0\0\x40\x1f\0\0\x01\0\x08\0data",
                    40);
  uint32_t count = 4000;
  bytes.append(reinterpret_cast<char*>(&count), 4);
  for (uint32_t i = 0; i < count; ++i) bytes += static_cast<char>(128 + (i % 16 < 8 ? 4 : -4));
  return bytes;
}

}  // namespace

TEST(HttpClient, AClosedPortGivesOneFailureOnALaterStep) {
  Ref<Asker> asker = new Asker;
  for (const char* url : {"http://127.0.0.1:9/", "", "file:///etc/passwd"}) {
    asker->ask(url);
    ASSERT_EQ(asker->answers.size(), 1u) << url;
    EXPECT_FALSE(asker->answers[0].success);
    EXPECT_EQ(asker->answers[0].code, -1);
    EXPECT_EQ(asker->answers[0].request.tag, "probe");
  }
}

TEST(HttpClient, TrustsWhomTheGamesOwnListNames) {
  setenv("no_proxy", "127.0.0.1", 1);
  TemporaryFolder folder;
  Files::setRoot(folder.path());
  Files::makeFolder(folder.path() + "lumaroke");
  std::string secure =
      "cd " + folder.path() +
      " && openssl req -x509 -newkey rsa:2048 -nodes -keyout key.pem -out cert.pem"
      " -subj /CN=reef -addext subjectAltName=IP:127.0.0.1 2>/dev/null"
      " && exec openssl s_server -www -naccept 2 -accept 127.0.0.1:0 -cert cert.pem -key key.pem";
  FILE* server = popen(secure.c_str(), "r");
  int port = 0;
  for (char line[200]; port == 0 && fgets(line, sizeof line, server);)
    sscanf(line, "ACCEPT 127.0.0.1:%d", &port);
  ASSERT_NE(port, 0);
  std::string url = "https://127.0.0.1:" + std::to_string(port);

  Ref<Asker> asker = new Asker;
  asker->ask(url);
  EXPECT_FALSE(asker->answers.at(0).success);
  Files::write(folder.path() + "lumaroke/cacert.pem", Files::read(folder.path() + "cert.pem"));
  asker->ask(url);
  EXPECT_TRUE(asker->answers.at(0).success);
  pclose(server);
}

TEST(Sound, EachPlayHasItsOwnNumberAndWhatIsMissingIsSilent) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  Clock::startScripted(0);  // a scripted run decodes each effect at once
  TemporaryFolder folder;
  Files::setSearchPaths({folder.path()});
  Files::write(folder.path() + "10.ogg", wave());  // the content counts, not the ending
  Files::write(folder.path() + "broken.ogg", "OggS and then nothing");
  int first = Sound::playEffect("10.ogg");
  int second = Sound::playEffect("10.ogg");
  EXPECT_GE(first, 0);
  EXPECT_GT(second, first);
  Sound::stopEffect(-1);
  int errors = Log::errors();
  EXPECT_EQ(Sound::playEffect("missing.ogg"), -1);
  EXPECT_EQ(Sound::playEffect("missing.ogg"), -1);
  EXPECT_EQ(Sound::playEffect("broken.ogg"), -1);
  Sound::playMusic("broken.ogg", true);
  EXPECT_FALSE(Sound::isMusicPlaying());
  EXPECT_EQ(Log::errors(), errors + 2);
  Sound::stopEffect(first);
  Sound::stopEffect(first);  // its channel may play something else by now
  for (int i = 1; i < 64; ++i) EXPECT_GT(Sound::playEffect("10.ogg", true), second);
  Sound::playMusic("10.ogg", true);
  EXPECT_TRUE(Sound::isMusicPlaying());
  Sound::pauseMusic();
  EXPECT_FALSE(Sound::isMusicPlaying());
  Sound::end();
  EXPECT_EQ(Sound::playEffect("10.ogg"), -1);
}

TEST(Sound, EffectsAreDecodedBesideTheGame) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  TemporaryFolder folder;
  Files::setSearchPaths({folder.path()});
  Files::write(folder.path() + "10.ogg", wave());
  Files::write(folder.path() + "broken.ogg", "OggS and then nothing");
  int good = Sound::playEffect("10.ogg");
  EXPECT_GE(good, 0);
  EXPECT_GT(Sound::playEffect("broken.ogg"), good) << "it isn't decoded yet";
  for (int i = 0; i < 5000 && Sound::playEffect("broken.ogg") >= 0; ++i) {
    stepTime(0.01f);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  EXPECT_EQ(Sound::playEffect("broken.ogg"), -1);
  EXPECT_EQ(Log::errors(), 1);
  EXPECT_GT(Sound::playEffect("10.ogg"), good);
  Sound::dropEffect("10.ogg");
  EXPECT_GT(Sound::playEffect("10.ogg"), good);
  Sound::end();
}

// An order that was paid while the game was still starting must not get lost.
TEST(Shell, WhatItSaysBeforeTheGameListensWaits) {
  std::vector<std::string> heard;
  EXPECT_EQ(Shell::callBack(20113, "order"), std::nullopt);
  Shell::listen([&](int number, const std::string& text) -> std::optional<std::string> {
    heard.push_back(std::to_string(number) + " " + text);
    return "thanks";
  });
  EXPECT_EQ(Shell::callBack(20102, "later"), "thanks");
  EXPECT_EQ(heard, (std::vector<std::string>{"20113 order", "20102 later"}));
}

TEST(Sound, WithoutADeviceTheGameIsSilentButGoesOn) {
  setenv("SDL_AUDIODRIVER", "none of this machine's", 1);
  TemporaryFolder folder;
  Files::setSearchPaths({folder.path()});
  Files::write(folder.path() + "10.ogg", wave());
  EXPECT_GT(Sound::playEffect("10.ogg"), 0);
  EXPECT_EQ(Log::warnings(), 1);
  EXPECT_EQ(Log::errors(), 0);
}
