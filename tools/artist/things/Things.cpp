/*
 * Turns the name of a thing into its picture, and holds the small tools that the drawings share
 * for skins and outlines. A request enters through drawThing, for a bare thing, or drawBadge, for
 * one in a round frame. Both go on to placeThing, which looks the name up in a table, sets the
 * scale and the width of the lines, and calls the drawing it found. The drawings work in a field
 * of about 100 units round (0, 0) and need not know how large they will appear.
 */
#include "Things.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "Boating.h"
#include "BossThings.h"
#include "Cards.h"
#include "Craft.h"
#include "DiceTable.h"
#include "Digging.h"
#include "Events.h"
#include "Gear.h"
#include "Loot.h"
#include "MatchThings.h"
#include "Otterling.h"
#include "Otters.h"
#include "Prizes.h"
#include "SeasonGrowth.h"
#include "SeasonWater.h"
#include "Seasons.h"
#include "Skills.h"
#include "StoreGoods.h"

using style::Tone;
using style::tone;

// A Skin is filled by position, so the order of the values matters. The shades stay close to the
// tone, 0.1 lighter and 0.12 darker. There is no room for marks here: a drawing that needs them on
// a bright surface fills in a Skin itself, as drawCrate does.
Skin polished(const Tone& tone, double round, double line) {
  return {tone.lighter(0.1), tone, tone.darker(0.12), round, 1.1, nullptr, 1, line};
}

// Its shades lie further apart than those of polished, and its fifth value is 0.35 where polished
// has 1.1. The marks are taken by value and moved on, which spares a second copy of the function.
Skin matt(const Tone& tone, double round, double line, Marks marks) {
  return {tone.lighter(0.3), tone, tone.darker(0.25), round, 0.35, std::move(marks), 1, line};
}

// Takes the right half of an outline from top to bottom and adds the left half from bottom to top,
// so that the line goes round once. The spots (0,-2), (44,-2), (22,44), (0,45) gain (-22,44) and
// (-44,-2).
Line twoSided(const Line& right) {
  Line whole = right;
  for (auto spot = right.rbegin(); spot != right.rend(); ++spot) {
    // A spot on the axis is its own mirror image. Adding it again would put two spots in the same
    // place.
    if (std::abs(spot->x) > 0.01) whole.push_back({-spot->x, spot->y, spot->corner});
  }
  return whole;
}

// The line is a copy, so the caller can use one outline for several places.
Line moved(Line line, double x, double y) {
  for (Spot& spot : line) {
    spot.x += x;
    spot.y += y;
  }
  return line;
}

std::function<void(cairo_t*)> roundBox(double left, double top, double right, double bottom, double radius) {
  // The path is made later, when the parameters are long gone, so they are captured by value. The
  // box is given by its four sides, but the pen wants width and height: -7 to 7 becomes 14.
  return [=](cairo_t* pen) { style::roundedBox(pen, left, top, right - left, bottom - top, radius); };
}

// Tips and notches take turns, so 5 points make 10 spots, 36 degrees apart. The turn is a share of
// a full circle: 0.03 is 10.8 degrees. With sine across and minus cosine down, angle 0 points
// straight up and the spots go round clockwise.
Line star(double x, double y, double outer, double inner, int points, double turn) {
  Line line;
  for (int i = 0; i < 2 * points; ++i) {
    double reach = i % 2 == 0 ? outer : inner;
    double angle = kTurn * (i / (2.0 * points) + turn);
    line.push_back({x + reach * std::sin(angle), y - reach * std::cos(angle), kCorner});
  }
  return line;
}

void placeThing(cairo_t* pen, const Request& request, double x, double y, double size) {
  Thing thing = findThing(request.text("thing"));
  // An unknown name must be stopped here, because the call further down does not test the thing
  // again.
  if (!thing) refuse(request, "no thing " + request.text("thing"));
  double scale = size / 100;
  // The width is clamped in the units of the picture and then divided by the scale, which will
  // multiply it again. Size 50 gives 1.6, or 3.2 units at scale 0.5, and size 200 stops at 3, or
  // 1.5 units at scale 2. Small things thus keep a visible outline and large ones do not get a
  // heavy one. The size must be above 0.
  double line = std::clamp(size * 0.032, 1.5, 3.0) / scale;
  drawFigure(pen, request, {x, y}, scale, line, [&](Figure& figure) {
    // Divided by the scale for the same reason, so that the halo is 9 wide at any size. It is
    // asked for before the thing is drawn.
    if (request.has("glow")) figure.halo(9 / scale, tone(request.text("glow")).with(0.85));
    thing(figure, request);
  });
}

void drawThing(cairo_t* pen, const Request& request) {
  // Together the two steps send y to height - y. The shift has to come first, or the picture would
  // be mirrored out of sight above the upper edge.
  if (request.text("flipped") == "yes") {
    cairo_translate(pen, 0, request.height);
    cairo_scale(pen, 1, -1);
  }
  // Leaves room for the halo of 9 that placeThing adds, or else for the outline. With a glow, a
  // picture of 120 by 100 leaves 100 - 18 = 82 for the thing, so the shorter side must be more
  // than 18, and more than 5 without one.
  double rim = request.has("glow") ? 9 : 2.5;
  placeThing(pen, request, request.width / 2, request.height / 2,
             std::min(request.width, request.height) - 2 * rim);
}

void drawBadge(cairo_t* pen, const Request& request) {
  double x = request.width / 2;
  // The 4 units kept free take up the outline and the lower disc. With 100 by 100 and no rim, the
  // radius is 46 and y is 49, so the frame starts at 3 and the lower disc ends at 49 + 2.5 + 46 =
  // 97.5.
  double radius = (std::min(request.width, request.height) - request.number("rim", 0)) / 2 - 4;
  double y = request.height / 2 - 1;
  Tone ground = tone(request.text("color", "sea"));
  // No scale is given here, so lengths inside are those of the picture and not the 100 units of a
  // thing.
  drawFigure(pen, request, {x, y}, 2.2, [&](Figure& badge) {
    Tone gold = tone(request.text("frame", "gold"));
    // This darker disc lies 2.5 lower than the frame and shows beneath it as its thickness.
    badge.shape(oval(0, 2.5, radius, radius), polished(gold.darker(0.5), 0));
    badge.shape(oval(0, 0, radius, radius), {gold.lighter(0.55), gold, gold.darker(0.25), 3, 1.2});
    badge.shape(oval(0, 0, radius * 0.87, radius * 0.87),
                {ground.darker(0.25), ground, ground.lighter(0.35), radius * 0.12, 0.5, nullptr, 1, 0.6});
    badge.glow(0, radius * 0.25, radius * 0.8, ground.lighter(0.6).with(0.55));
    // The sky, reflected in its glass.
    cairo_t* glass = badge.pen();
    // All spots lie within 0.8 of the radius, inside the ground at 0.87, so the reflection does
    // not spill onto the frame. It is filled directly with the pen and gets no skin.
    trace(glass, {{-radius * 0.66, -radius * 0.28},
                  {-radius * 0.4, -radius * 0.66},
                  {0, -radius * 0.79},
                  {radius * 0.4, -radius * 0.66},
                  {radius * 0.66, -radius * 0.28},
                  {0, -radius * 0.46}});
    style::use(glass, {1, 1, 1, 0.32});
    cairo_fill(glass);
  });
  // The thing comes last, on top of the finished badge, with its own scale and line width. At
  // radius 46 and the usual 0.78 it gets a size of 71.76. Without a thing, the badge stays empty
  // and nothing is refused.
  if (request.has("thing")) placeThing(pen, request, x, y, 2 * radius * request.number("size", 0.78));
}

// Names must match to the letter, capitals included. An unknown one gives an empty result, and the
// caller decides what to do about it.
Thing findThing(const std::string& name) {
  // Built at the first call and kept from then on. A new drawing can be asked for by name only
  // once it is listed here. Each name may stand here once, since a map keeps a single entry for a
  // key and drops a second without complaint.
  static const std::map<std::string, Thing> kThings = {
      // What is won.
      {"crate", drawCrate},
      {"gift", drawGift},
      {"pouch", drawPouch},
      {"purse", drawPurse},
      {"ticket", drawTicket},
      {"cracker", drawCracker},
      {"onecracker", drawOneCracker},
      {"football", drawFootball},
      {"pearl", drawPearl},
      {"money", drawMoney},
      {"stone", drawStone},
      {"trophy", drawTrophy},
      {"screen", drawScreen},
      {"star", drawStar},
      // What is used, and set.
      {"target", drawTarget},
      {"thunder", drawThunder},
      {"power", drawPower},
      {"fan", drawFan},
      {"flake", drawFlake},
      {"cannon", drawLittleCannon},
      {"gear", drawGear},
      {"headset", drawHeadset},
      {"fishbook", drawFishBook},
      {"note", drawNote},
      {"speaker", drawSpeaker},
      {"door", drawDoor},
      {"bladestar", drawBladeStar},
      {"slash", drawSlash},
      {"padlock", drawPadlock},
      // What waits behind a button.
      {"backpack", drawBackpack},
      {"calendar", drawCalendar},
      {"die", drawDie},
      {"fortune", drawFortune},
      {"drill", drawDrill},
      {"boss", drawBoss},
      {"hoard", drawHoard},
      {"coins", drawCoins},
      {"tomorrow", drawTomorrow},
      {"heart", drawHeart},
      {"list", drawList},
      // What sails.
      {"planks", drawPlanks},
      {"rope", drawRope},
      {"sail", drawSail},
      {"compass", drawCompass},
      {"spyglass", drawSpyglass},
      {"helm", drawHelm},
      {"submarine", drawSubmarine},
      {"rocket", drawRocket},
      // What lies in a bag or on a shelf.
      {"treasure", drawTreasure},
      {"heap", drawHeap},
      {"satchel", drawSatchel},
      {"borer", drawBorer},
      {"flame", drawFlame},
      {"finger", drawFinger},
      {"goldball", drawGoldBall},
      {"phone", drawPhone},
      {"clover", drawClover},
      {"crown", drawCrown},
      {"dice", drawDice},
      {"wing", drawWing},
      {"festivalcoin", drawFestivalCoin},
      {"sweet", drawSweet},
      {"dumpling", drawDumpling},
      {"orchid", drawOrchid},
      {"lantern", drawLantern},
      {"gems", drawGems},
      // What the store sells.
      {"goldpack", drawGoldPack},
      {"gempack", drawGemPack},
      {"hourbag", drawHourBag},
      {"sticker", drawSticker},
      // What the timed events are about.
      {"envelope", drawEnvelope},
      {"jar", drawJar},
      {"egg", drawEgg},
      {"fifth", drawFifth},
      {"wateringcan", drawWateringCan},
      {"pickaxe", drawPickaxe},
      {"hammer", drawHammer},
      {"paddle", drawPaddle},
      {"shipgun", drawShipGun},
      {"leaf", drawLeaf},
      {"drop", drawDrop},
      {"plainheart", drawPlainHeart},
      // What lives and grows in the scenes of the seasons.
      {"otterling", drawOtterling},
      {"sprout", drawSprout},
      {"trunk", drawTrunk},
      {"treetop", drawTreetop},
      {"butterfly", drawButterfly},
      {"geode", drawGeode},
      {"crystals", drawCrystals},
      {"minecart", drawMineCart},
      {"flowerheart", drawFlowerHeart},
      {"flower", drawFlower},
      {"cake", drawCake},
      {"lollipop", drawLollipop},
      {"cottoncandy", drawCottonCandy},
      {"doughnut", drawDoughnut},
      {"dragonboat", drawDragonBoat},
      {"oars", drawOars},
      {"finishgate", drawFinishGate},
      {"lighthouse", drawLighthouse},
      {"warehouse", drawWarehouse},
      {"dockcrane", drawDockCrane},
      {"townhouse", drawTownHouse},
      {"sailingship", drawSailingShip},
      {"scaffold", drawScaffold},
      {"fort", drawFort},
      {"pennant", drawPennant},
      {"lotuslamp", drawLotusLamp},
      {"skylantern", drawSkyLantern},
      // What one goes to sea with.
      {"rod", drawRod},
      {"yacht", drawYacht},
      {"hourglass", drawHourglass},
      // What one digs with, and for.
      {"digger", drawDigger},
      {"ore", drawOre},
      // What a match is about.
      {"laurel", drawLaurel},
      {"bullets", drawBullets},
      // What a boss is fought with.
      {"beam", drawBeam},
      {"pointer", drawPointer},
      {"nogun", drawNoGun},
      // The players of the card table, and the dice table.
      {"otter", drawOtter},
      {"otterbody", drawOtterBody},
      {"otterarm", drawOtterArm},
      {"otterhead", drawOtterHead},
      {"otterface", drawOtterFace},
      {"otterhat", drawOtterHat},
      {"ottercards", drawOtterCards},
      {"tabledie", drawTableDie},
      {"dicecup", drawDiceCup},
      {"dicepaw", drawDicePaw},
      {"dicemonster", drawDiceMonster},
      {"dicefriend", drawDiceFriend},
      {"diceface", drawDiceFace},
      {"diceflag", drawDiceFlag},
      {"alarm", drawAlarm},
      {"siren", drawSiren},
  };
  auto entry = kThings.find(name);
  return entry == kThings.end() ? nullptr : entry->second;
}
