#include "Recipes.h"

#include <map>

#include "Aim.h"
#include "Animals.h"
#include "BossThings.h"
#include "Cards.h"
#include "Coins.h"
#include "Controls.h"
#include "Creature.h"
#include "Digging.h"
#include "Dive.h"
#include "Drift.h"
#include "Effects.h"
#include "EventPlaces.h"
#include "Events.h"
#include "Flags.h"
#include "Frames.h"
#include "Fruits.h"
#include "FunFair.h"
#include "Halls.h"
#include "Harbour.h"
#include "Lettering.h"
#include "Luck.h"
#include "Notices.h"
#include "Plates.h"
#include "Portraits.h"
#include "Praise.h"
#include "Racing.h"
#include "Sea.h"
#include "SeasonPlaces.h"
#include "Seats.h"
#include "Things.h"
#include "Toys.h"
#include "Treasure.h"
#include "Weapons.h"

Recipe findRecipe(const std::string& name) {
  static const std::map<std::string, Recipe> kRecipes = {
      // What the player presses, reads and wins.
      {"panel", drawPanel},
      {"winplate", drawWinPlate},
      {"ribbon", drawRibbon},
      {"frame", drawFrame},
      {"bubblebox", drawBubbleBox},
      {"well", drawWell},
      {"outline", drawOutline},
      {"banner", drawBanner},
      {"slider", drawSlider},
      {"window", drawWindow},
      {"heading", drawHeading},
      {"cell", drawCell},
      {"tab", drawTab},
      {"band", drawBand},
      {"sign", drawSign},
      {"button", drawButton},
      {"pill", drawPill},
      {"reddot", drawRedDot},
      {"roomcard", drawRoomCard},
      {"portrait", drawPortrait},
      {"switch", drawSwitch},
      {"wheel", drawWheel},
      {"disc", drawDisc},
      {"title", drawTitle},
      {"cover", drawCover},
      {"words", drawWords},
      {"caption", drawCaptionOnly},
      {"flag", drawFlag},
      {"luckwheel", drawLuckWheel},
      {"lucksector", drawLuckSector},
      {"luckhand", drawLuckHand},
      {"scratchcover", drawScratchCover},
      {"chest", drawChest},
      {"rays", drawRays},
      {"spark", drawSpark},
      {"bubble", drawBubble},
      {"emblem", drawEmblem},
      {"digits", drawDigits},
      {"bar", drawBar},
      {"coin", drawCoin},
      {"coinstack", drawCoinStack},
      {"gem", drawGem},
      {"thing", drawThing},
      {"badge", drawBadge},
      {"nightsky", drawNightSky},
      {"nest", drawNest},
      {"crossing", drawCrossing},
      {"seasonplace", drawSeasonPlace},
      {"eventplace", drawEventPlace},
      {"awning", drawAwning},
      {"placeframe", drawPlaceFrame},
      // What shows who sits at a seat.
      {"plate", drawPlate},
      {"shell", drawShell},
      {"step", drawStep},
      {"pointer", drawPointer},
      {"waiting", drawWaiting},
      {"vip", drawVip},
      {"medal", drawMedal},
      // The card table.
      {"card", drawCard},
      {"cardback", drawCardBack},
      {"cardtable", drawCardTable},
      {"cardroom", drawCardRoom},
      // The stalls and tables of the casino.
      {"fruit", drawFruit},
      {"fruits", drawFruits},
      {"toy", drawToy},
      {"animal", drawAnimal},
      {"stall", drawStall},
      {"stage", drawStage},
      {"racecourse", drawRacecourse},
      {"jungle", drawJungle},
      {"cave", drawCave},
      {"bulbs", drawBulbs},
      {"tile", drawTile},
      {"lightframe", drawLightFrame},
      {"word", drawWord},
      {"racer", drawRacer},
      {"racetrack", drawRaceTrack},
      // The beach where one digs, and what lies below.
      {"soil", drawSoil},
      {"plot", drawPlot},
      {"burrow", drawBurrow},
      {"beach", drawBeach},
      // Where yachts go.
      {"bay", drawBay},
      {"billow", drawBillow},
      {"islet", drawIslet},
      // The sea, and what happens in it.
      {"creature", drawCreatureRecipe},
      {"sea", drawSea},
      {"seawindow", drawSeaWindow},
      {"drift", drawDrift},
      {"dive", drawDive},
      {"cloud", drawCloudRecipe},
      {"waverow", drawWaveRow},
      {"lightnet", drawLightNet},
      {"ring", drawRing},
      {"cannon", drawCannon},
      {"stand", drawStand},
      {"bullet", drawBullet},
      {"net", drawNet},
      {"flash", drawFlash},
      {"aim", drawAim},
      {"bolt", drawBolt},
      {"dot", drawDot},
      {"ray", drawRay},
      {"bead", drawBead},
      {"glare", drawGlare},
      {"foam", drawFoam},
      {"shock", drawShock},
      {"puff", drawPuff},
      {"splinter", drawSplinter},
      {"frost", drawFrost},
      {"chain", drawChain},
      {"trail", drawTrail},
      {"shaft", drawShaft},
      {"gleam", drawGleam},
      {"sweep", drawSweep},
      {"countdown", drawCountdown},
  };
  auto entry = kRecipes.find(name);
  return entry == kRecipes.end() ? nullptr : entry->second;
}
