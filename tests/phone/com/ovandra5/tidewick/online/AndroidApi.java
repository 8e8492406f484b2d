package com.ovandra5.tidewick.online;

import java.util.ArrayList;
import java.util.List;

// A phone's shell, as small as it can be: it remembers what the game tells it, and answers.
public class AndroidApi {
  static final List<String> heard = new ArrayList<>();

  public static void CppToJava(int number, String text) {
    heard.add(number + ":" + text);
  }

  public static String CppToJavaGetStr(int number, String text) {
    if (number == 5242) return "2.1.0.7";
    if (number == 5241) throw new IllegalStateException("no clipboard");
    return null;
  }

  static native String sayHello(int number, String text);

  // The test's own way into the game.
  static native void listen();
  static native void copyText(String text);
  static native String version();
  static native String paste();
  static native String frame();
  static native void play();
  static native void use();

  static void expect(String what, Object wanted, Object got) {
    if (wanted == null ? got == null : wanted.equals(got)) return;
    System.err.println(what + ": expected " + wanted + ", got " + got);
    System.exit(1);
  }

  public static void main(String[] libraries) throws Exception {
    for (String library : libraries) System.load(library);
    listen();
    copyText("gold \u91d1\ud83d\udc1f");
    expect("command", List.of("120:gold \u91d1\ud83d\udc1f"), heard);
    expect("question", "2.1.0.7", version());
    expect("question that fails in Java", "", paste());

    expect("probe", "", sayHello(20108, "x"));
    Thread shell = new Thread(() -> {
      for (int i = 1; i <= 3; ++i) expect("queued answer", null, sayHello(20105, "\u91d1" + i));
      sayHello(20104, null);
    });
    shell.start();
    shell.join();
    for (int i = 1; i <= 3; ++i) expect("answer of frame " + i, "20105:\u91d1" + i, frame());
    expect("empty answer", "20104:", frame());
    expect("nothing more", "", frame());
    System.out.println("The bridge to Java works both ways.");

    // The game has a thread of its own, as on a phone, and ends the process.
    Thread game = new Thread(AndroidApi::play);
    game.start();
    use();
    game.join(60_000);
    expect("the game's process", "ended", "still there");
  }
}
