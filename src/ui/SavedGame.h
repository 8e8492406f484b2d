#pragma once

// Tells the player, in a message box, when his game can't be saved now, or when a part of it could not be
// read and was kept aside. Of several parts that were kept aside since the last call, it names one.
void tellOfSavedGame();
