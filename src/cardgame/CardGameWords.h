#pragma once

// The words by which scripts reach the card game: `open CardMainLayer`, and `open CardGameLayer 2` for the
// table of the second room.
void registerCardGameWords();
