// The phone's end of the bridge: Java calls the game, and the game calls Java, by number and text.

#include <jni.h>

#include <optional>
#include <string>

#include "core/texts/GbkToUtf8.h"
#include "engine/base/Text.h"
#include "engine/shell/Shell.h"

namespace {

constexpr const char* kShellClass = "com/ovandra5/tidewick/online/AndroidApi";
constexpr jint kJavaVersion = JNI_VERSION_1_6;

JavaVM* machine = nullptr;
jclass shellClass = nullptr;  // kept: a thread of the game's own can't look it up

// Where Java puts its JNIEnv*: the desktop's jni.h wants a void** for it, the phone's a JNIEnv**.
struct Place {
  JNIEnv** env;
  template <class T>
  operator T**() const {
    return reinterpret_cast<T**>(env);
  }
};

// Gives the calling thread access to Java. A thread that Java doesn't know is attached as long as this
// exists.
class Java {
 public:
  Java() {
    if (!machine) return;
    if (machine->GetEnv(Place{&env_}, kJavaVersion) == JNI_OK) return;
    attached_ = machine->AttachCurrentThread(Place{&env_}, nullptr) == JNI_OK;
    if (!attached_) env_ = nullptr;
  }
  ~Java() {
    if (env_ && env_->ExceptionCheck()) env_->ExceptionClear();
    if (attached_) machine->DetachCurrentThread();
  }
  JNIEnv* operator->() const { return env_; }
  explicit operator bool() const { return env_ && shellClass; }
  JNIEnv* env() const { return env_; }

 private:
  JNIEnv* env_ = nullptr;
  bool attached_ = false;
};

// Java's texts are UTF-16: characters above this are surrogate pairs.
constexpr char32_t kLastWhole = 0xFFFF;
constexpr char32_t kUnreadable = 0xFFFD;

std::u16string toUtf16(const std::string& text) {
  std::u16string result;
  for (char32_t letter : engine::fromUtf8(text)) {
    if (letter > kLastWhole) {
      result += static_cast<char16_t>(0xD7C0 + (letter >> 10));
      letter = 0xDC00 + (letter & 0x3FF);
    }
    result += static_cast<char16_t>(letter);
  }
  return result;
}

std::string toUtf8(const char16_t* letters, size_t count) {
  std::u32string result;
  for (size_t i = 0; i < count; ++i) {
    char32_t letter = letters[i];
    char32_t next = i + 1 < count ? letters[i + 1] : 0;
    bool isHalf = letter >= 0xD800 && letter < 0xE000;
    if (isHalf && next >= 0xDC00 && next < 0xE000) {
      letter = 0x10000 + ((letter & 0x3FF) << 10 | (next & 0x3FF));
      ++i;
    } else if (isHalf) {
      letter = kUnreadable;
    }
    result += letter;
  }
  return engine::toUtf8(result);
}

// Not NewStringUTF(): it takes Java's modified UTF-8, and may end the process over any other byte.
jstring javaText(JNIEnv* env, const std::string& text) {
  std::u16string letters = toUtf16(GbkToUtf8::ConvertGBKToUtf8(text));
  return env->NewString(reinterpret_cast<const jchar*>(letters.data()), static_cast<jsize>(letters.size()));
}

std::string gameText(JNIEnv* env, jstring text) {
  if (!text) return {};
  const jchar* letters = env->GetStringChars(text, nullptr);
  std::string result = toUtf8(reinterpret_cast<const char16_t*>(letters), env->GetStringLength(text));
  env->ReleaseStringChars(text, letters);
  return result;
}

// The shell's static method, or null when it has none. Java then raises an exception, which is cleared.
jmethodID operation(const Java& java, const char* name, const char* signature) {
  jmethodID found = java->GetStaticMethodID(shellClass, name, signature);
  if (!found) java->ExceptionClear();
  return found;
}

void callJavaCommand(int command, const std::string& text) {
  Java java;
  if (!java) return;
  jmethodID send = operation(java, "CppToJava", "(ILjava/lang/String;)V");
  if (!send) return;
  jstring argument = javaText(java.env(), text);
  java->CallStaticVoidMethod(shellClass, send, command, argument);
  java->DeleteLocalRef(argument);
}

std::optional<std::string> callJavaCommandGetStr(int command, const std::string& text) {
  Java java;
  if (!java) return std::nullopt;
  jmethodID ask = operation(java, "CppToJavaGetStr", "(ILjava/lang/String;)Ljava/lang/String;");
  if (!ask) return std::nullopt;
  jstring argument = javaText(java.env(), text);
  auto answer = static_cast<jstring>(java->CallStaticObjectMethod(shellClass, ask, command, argument));
  java->DeleteLocalRef(argument);
  if (java->ExceptionCheck()) return std::nullopt;
  std::string result = gameText(java.env(), answer);
  if (answer) java->DeleteLocalRef(answer);
  return result;
}

}  // namespace

extern "C" JNIEXPORT jint JNI_OnLoad(JavaVM* vm, void*) {
  machine = vm;
  Java java;
  jclass found = java.env() ? java->FindClass(kShellClass) : nullptr;
  if (found) shellClass = static_cast<jclass>(java->NewGlobalRef(found));
  engine::Shell::connect(callJavaCommand, callJavaCommandGetStr);
  return kJavaVersion;
}

extern "C" JNIEXPORT jstring Java_com_ovandra5_tidewick_online_AndroidApi_sayHello(JNIEnv* env, jclass,
                                                                                   jint number,
                                                                                   jstring text) {
  std::optional<std::string> answer = engine::Shell::callBack(number, gameText(env, text));
  return answer ? javaText(env, *answer) : nullptr;
}
