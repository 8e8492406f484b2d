#pragma once

#include <istream>
#include <map>
#include <string>

#include "core/ScriptWords.h"
#include "engine/scene/Node.h"

// Plays the game from a text file, one command a line, as fast as the machine can: the tour through all
// screens, and whatever somebody wants to see without playing there himself. tests/README.md lists the
// commands.
class ScriptPlayer {
 public:
  // `texts`: a folder for what TextReport writes of each picture; empty = nothing.
  explicit ScriptPlayer(std::string texts = "") : texts_(std::move(texts)) {}

  // False, after an error line, when a command fails or an `expect` doesn't hold.
  bool play(const std::string& file);
  // The same for the lines of a stream; error lines give `name` as its file.
  bool play(std::istream& script, const std::string& name);

 private:
  bool obey(const std::string& line);
  void step();
  void wait(float seconds);
  void press(engine::Vec2 point, int finger = 0);
  void release(int finger = 0);
  void tap(engine::Vec2 point);
  bool click(const std::string& name);
  bool give(const std::string& word, const ScriptValues& values);
  // Opens the dialog or page that `word` names, over the present screen.
  bool open(const std::string& word, const ScriptValues& values);
  bool savePicture(const std::string& file) const;
  bool record(const std::string& file);
  bool writeTree(const std::string& file) const;

  std::string texts_;
  std::string recorded_;                 // the file for the sound that is being recorded
  std::map<int, engine::Vec2> fingers_;  // where each has touched last
  int stillBusy_ = 0;                    // background jobs that didn't end while the script waited for them
};

// Every node of the running scene, one a line, indented by depth.
std::string describeStage();
