#pragma once

#include "Things.h"

// What a player can win.

// A box full of powder, with its fuse lit: metal = wood, bronze, silver or gold
void drawCrate(Figure& figure, const Request& request);
void drawGift(Figure& figure, const Request& request);
// A red bag with a gold coin on it.
void drawPouch(Figure& figure, const Request& request);
// A full bag of gold.
void drawPurse(Figure& figure, const Request& request);
// A raffle ticket; with shell=yes, one of the sea lottery.
void drawTicket(Figure& figure, const Request& request);
void drawCracker(Figure& figure, const Request& request);
void drawOneCracker(Figure& figure, const Request& request);
void drawFootball(Figure& figure, const Request& request);
void drawPearl(Figure& figure, const Request& request);
// The coin and the stone that prices are given in.
void drawMoney(Figure& figure, const Request& request);
void drawStone(Figure& figure, const Request& request);
void drawTrophy(Figure& figure, const Request& request);
// A fish on a screen: a short film that pays.
void drawScreen(Figure& figure, const Request& request);
void drawStar(Figure& figure, const Request& request);
