#pragma once

// Repairs orders that were paid for but never granted. There is no store yet, and so nothing to repair.
class ReissueOrderHelper {
 public:
  static ReissueOrderHelper* share();
};
