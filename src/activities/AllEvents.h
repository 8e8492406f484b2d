#pragma once

// Makes the timed events known to the game, with their pages and requests; start-up calls it.
void registerEvents();
