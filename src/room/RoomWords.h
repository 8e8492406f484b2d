#pragma once

// The words by which scripts bring about what is rare in a fishing room:
//
//   give fish KIND          a special fish comes; the kinds are those of FishTask
//   give catch KIND CHAIR   that seat catches one; kind -1 is the dearest ordinary fish in the sea
//   give skill KIND COUNT   and
//   give prop KIND COUNT    into the player's bag
//   give newskill           the new skill flies into the player's cannon
//   give ban CASTER TARGET  one seat bans the cannon of another
//   give broke CHAIR        that seat has no gold left
//   give tide               the stage is over
void registerRoomWords();
