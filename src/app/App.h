#pragma once

// The game as the phone or the desktop sees it: it starts once, goes to the background when the player turns
// to something else, comes back, and ends.
class App {
 public:
  // Puts the first screen on the stage. The resources, the writable folder, the window and the shell must be
  // there.
  static void start();
  // The game loop for a person who plays: frames at the screen's pace until he leaves. Scripts have a loop of
  // their own.
  static void play();
  // Closes the last screen and saves. False when something of the player's could not be saved.
  static bool end();

  // Tells the engine where the game's files are, and where the texts of the layouts come from.
  static void findResources();
  // Tells Ways which screens are the login, the lobby, the matches and the rooms.
  static void openWays();
  static void toBackground();
  static void toForeground();
};
