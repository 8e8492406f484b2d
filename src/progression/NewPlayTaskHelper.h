#pragma once

// The chain of tasks for new players.
class NewPlayTaskHelper {
 public:
  static NewPlayTaskHelper* share();

  // The chain is switched off; who reports progress asks first.
  bool getIsStartNewPlayTask() const;
  void updateTaskInfo(int group, int count);
};
