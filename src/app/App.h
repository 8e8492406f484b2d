#pragma once

// The game as the phone or the desktop sees it: it starts once, goes to the background when the player turns
// to something else, comes back, and ends.
class App {
 public:
  // Puts the first screen on the stage. The resources, the writable folder, the window and the shell must be
  // there.
  static void start();
  // The game loop of somebody who plays by hand: frames at the screen's pace until he leaves.
  static void play();
  // Closes the last screen and saves. False when something of the player's could not be saved.
  static bool end();

  // Where the game looks for its files, and for the texts of its layouts.
  static void findResources();
  // Which screens the player is led to.
  static void openWays();
  static void toBackground();
  static void toForeground();
};
