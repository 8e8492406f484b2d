#pragma once

// What waits for the player to fetch it: the red dots on the buttons of the lobby and the rooms.
namespace Waiting {

bool signIn();  // today's gift, or one for many days
bool medal();   // a medal's prize, or a chest of the day
bool event();
bool offer();  // something new in the store
bool yacht();  // one is back from its trip

}  // namespace Waiting
