// The game's side of the phone's test: what AndroidApi.java asks the game to do.

#include <SDL_events.h>
#include <SDL_main.h>
#include <SDL_video.h>
#include <jni.h>

#include <atomic>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <optional>
#include <string>
#include <thread>

#include "TestFolders.h"
#include "app/bridge/JniSink.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/Window.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "support/TemporaryFolder.h"
#include "ui/login/GameLoginViewLayer.h"

namespace {

struct Listener : engine::Object {
  std::string heard;
  void answered(int number, const std::string& text) { heard += std::to_string(number) + ":" + text; }
};

Listener* listener = nullptr;

std::optional<TemporaryFolder> folder;  // of the player's files
std::atomic<int> frames = 0;            // that the game has played; it saves their number
std::atomic<bool> seesLogin = false;
std::atomic<bool> hasLeft = false;

struct Witness : engine::Object {
  void look(float) {
    ++frames;
    engine::Node* scene = engine::Director::runningScene();
    seesLogin = scene && scene->find<GameLoginViewLayer>();
    engine::Files::writeLater("frames", [] { return std::to_string(frames); });
  }
};

bool isAllSaved() {
  int saved = 0;
  std::ifstream(folder->path() + "tidewick/frames") >> saved;
  return saved == frames;
}

[[noreturn]] void fail(const std::string& why) {
  std::fprintf(stderr, "%s\n", why.c_str());
  folder.reset();
  std::_Exit(1);
}

template <class Condition>
void waitFor(const std::string& what, Condition condition) {
  using namespace std::chrono;
  for (auto end = steady_clock::now() + minutes(1); !condition();
       std::this_thread::sleep_for(milliseconds(5)))
    if (steady_clock::now() > end) fail("This didn't come: " + what);
}

// Runs when the game ends its process, which it may do only after the phone has told it to, and with all
// saved.
void judge() {
  if (!hasLeft) fail("The game has ended by itself.");
  if (!isAllSaved()) fail("The game has ended without saving.");
  folder.reset();
}

std::string utf8(JNIEnv* env, jstring text) {
  // Java makes the bytes, so that the test doesn't lean on the code that it tests.
  jclass type = env->GetObjectClass(text);
  jmethodID getBytes = env->GetMethodID(type, "getBytes", "(Ljava/lang/String;)[B");
  auto bytes = static_cast<jbyteArray>(env->CallObjectMethod(text, getBytes, env->NewStringUTF("UTF-8")));
  std::string result(env->GetArrayLength(bytes), '\0');
  env->GetByteArrayRegion(bytes, 0, static_cast<jsize>(result.size()),
                          reinterpret_cast<jbyte*>(result.data()));
  return result;
}

// Letters of up to three bytes are the same in Java's own encoding.
jstring java(JNIEnv* env, const std::string& text) {
  return env->NewStringUTF(text.c_str());
}

}  // namespace

#define API(name) Java_com_ovandra5_tidewick_online_AndroidApi_##name

extern "C" {

JNIEXPORT void API(listen)(JNIEnv*, jclass) {
  listener = new Listener;
  listener->retain();
  JniSink::share()->addJniRes({listener, &Listener::answered});
  JniSink::share()->addJniRes({listener, &Listener::answered});  // still hears each answer once
}

JNIEXPORT void API(copyText)(JNIEnv* env, jclass, jstring text) {
  JniSink::share()->CopyText(utf8(env, text));
}

JNIEXPORT jstring API(version)(JNIEnv* env, jclass) {
  return java(env, JniSink::share()->getVersion());
}

JNIEXPORT jstring API(paste)(JNIEnv* env, jclass) {
  return java(env, JniSink::share()->paste());
}

JNIEXPORT jstring API(frame)(JNIEnv* env, jclass) {
  listener->heard.clear();
  engine::Scheduler::step(1.0f / 60);
  return java(env, listener->heard);
}

// What the phone's activity does on a thread of the game's own, once there is something to draw on.
JNIEXPORT void API(play)(JNIEnv*, jclass) {
  folder.emplace();
  std::at_quick_exit(judge);
  engine::Ref<Witness> witness = new Witness;
  engine::Scheduler::every({witness.get(), &Witness::look});
  setenv("XDG_DATA_HOME", folder->path().c_str(), 1);  // where SDL places the player's files
  char name[] = "tidewick";
  char* arguments[] = {name, nullptr};
  SDL_main(1, arguments);
}

// Puts something over the game, such as the phone's shop, or takes it away again.
void cover(bool covered) {
  SDL_Event event{.type = SDL_WINDOWEVENT};
  event.window.event = covered ? SDL_WINDOWEVENT_FOCUS_LOST : SDL_WINDOWEVENT_FOCUS_GAINED;
  SDL_PushEvent(&event);
}

// Runs beside play(): the player looks at the game, turns to something else, comes back, and leaves.
JNIEXPORT void API(use)(JNIEnv*, jclass) {
  waitFor("the login screen", [] { return seesLogin.load(); });
  SDL_HideWindow(engine::Window::handle());
  waitFor("a game that rests and is saved", [] { return engine::Director::isPaused() && isAllSaved(); });
  int before = frames;
  SDL_ShowWindow(engine::Window::handle());
  waitFor("a game that goes on", [before] { return frames > before; });
  cover(true);
  waitFor("a game that rests beneath something else", [] { return engine::Director::isPaused(); });
  before = frames;
  cover(false);
  waitFor("a game that goes on when it is seen again", [before] { return frames > before; });
  hasLeft = true;
  SDL_Event quit{.type = SDL_QUIT};
  SDL_PushEvent(&quit);
}
}
