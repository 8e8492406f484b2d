#pragma once

// Tells the player, in a message box, when his game can't be saved now, or when a part of it could not be
// read and was kept aside. Each part is told of once.
void tellOfSavedGame();
