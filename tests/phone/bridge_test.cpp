// The game's side of the bridge test: what AndroidApi.java asks the game to do.

#include <jni.h>

#include <string>

#include "app/bridge/JniSink.h"
#include "engine/base/Scheduler.h"

namespace {

struct Listener : engine::Object {
  std::string heard;
  void answered(int number, const std::string& text) { heard += std::to_string(number) + ":" + text; }
};

Listener* listener = nullptr;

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
  JniSink::share()->addJniRes({listener, &Listener::answered});  // hears each answer once all the same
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
}
