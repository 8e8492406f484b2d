#pragma once

// The desktop in the phone's place: answers what the game asks of the phone. Purchases are paid at once,
// adverts and shares are always seen, the clipboard is the desktop's own.
class DesktopShell {
 public:
  static void connect();
};
