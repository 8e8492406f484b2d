#pragma once

// The words by which scripts bring about what is rare in a fishing room:
//
//   give skill KIND COUNT   and
//   give prop KIND COUNT    into the player's bag
//   give newskill           the new skill flies into the player's cannon
//   give ban CASTER TARGET  one seat bans the cannon of another
//   give broke CHAIR        that seat loses all its gold; without a number, the player does
//   give tide               the stage is over
void registerRoomWords();
