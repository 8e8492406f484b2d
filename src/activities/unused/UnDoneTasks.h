#pragma once

// Nothing in the game calls this. It is for a card or a list that says how far the next prize of an event is:
// steps, cards, turns, or gold in ten thousands, as each event counts. Below 0 there is nothing to say.
int GetActiveTaskUnDoneNum(int activity);
