#pragma once

#include <string>

#include "engine/scene/Layer.h"

namespace engine {

// The root of all that is on the screen at a time.
class Scene : public Node {
 public:
  static Scene* create();
  Scene();
};

struct WindowOptions {
  std::string title = "Tidewick";
  int width = 1136;  // pixels; the design is stretched over all of it
  int height = 640;
  bool offscreen = false;  // no window: Mesa's software GL draws, pictures are read back
};

// Decides which scene is on the stage, and what happens in each frame.
//
// One step does, in this order: web answers, touches and keys, timers, actions, change of scene, drawing;
// then saving, and deleting objects without an owner. What a step adds to a list waits for the next step.
class Director {
 public:
  static constexpr float kFrameTime = 1.0f / 60;

  // Opens the window. False, and a log line, when there can't be one: then everything but drawing and
  // pictures works.
  static bool open(const WindowOptions& options);
  static void close();

  // Without `draw` the time passes, but the frame isn't drawn.
  static void step(float dt, bool draw = true);

  // The scene changes at the end of the step, and the last call in a step counts. The old scene leaves
  // completely before the new one enters. With a flip, the old scene turns away as a still picture for 0.4 s,
  // and the player's touches and keys go nowhere until the new one faces him.
  static void replaceScene(Scene* scene);
  static void replaceSceneWithFlip(Scene* scene);
  // Null until the end of the first step.
  static Scene* runningScene();

  // While the game is paused, a step does nothing. The first step after resuming counts one frame, however
  // long the pause was.
  static void pause();
  static void resume();
  static bool isPaused();
  // The current step is finished, then the game ends.
  static void end();
  static bool isEnding();

  // The phone's keys; they reach the game in the next step.
  static void pressKey(Key key);
  // Saves the running scene as a PNG file of the window's size.
  static bool savePicture(const std::string& path);
};

}  // namespace engine
