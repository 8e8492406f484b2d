/*
 * Builds the picture wall on which the drawing of nodes can be judged by eye or by comparison. A
 * table pairs captions with functions that fill a cell; galleryNodes walks it and gives each entry
 * a ground, a caption and a node of its own to fill. Positions inside those functions are points
 * of the cell, with y going up. The fish, frames, buttons, discs, glow and digits are the ones
 * paintGalleryPictures writes, so those files have to be there first. Actions settle within 0.5 s,
 * apart from the particles, to leave a picture that can be repeated.
 */
#include "engine/gallery/GalleryNodes.h"

#include "engine/action/Action.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/Batch.h"
#include "engine/scene/Canvas.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Drawing.h"
#include "engine/scene/Label.h"
#include "engine/scene/Menu.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Particles.h"
#include "engine/scene/Progress.h"
#include "engine/scene/Stencil.h"
#include "engine/scene/Waves.h"

using namespace engine;

namespace {

constexpr Size kCell = {134, 168};
constexpr Vec2 kMiddle = {67, 94};  // of a cell, above its caption
constexpr int kColumns = 8;

// Hands back the node with its own type, so that setters of the derived class can follow.
template <class T>
T* placed(T* node, float x, float y) {
  node->setPosition({x, y});
  return node;
}

Sprite* sprite(const char* picture, float x, float y, float scale = 1) {
  Sprite* result = placed(Sprite::create(picture), x, y);
  result->setScale(scale);
  return result;
}

void sprites(Node* cell) {
  cell->add(sprite("fish_3.png", 67, 138));
  Sprite* flipped = sprite("fish_3.png", 40, 92, 0.7f);
  flipped->setFlipped(true, false);
  cell->add(flipped);
  Sprite* tinted = sprite("fish_1.png", 100, 92, 0.7f);
  tinted->setColor({120, 255, 160});
  tinted->setRotation(60);
  cell->add(tinted);
  Sprite* faint = sprite("fish_2.png", 67, 48);
  faint->setOpacity(110);
  cell->add(faint);
}

void parts(Node* cell) {
  Sprite* head = placed(Sprite::create("fish_3.png"), 40, 120);
  // Half of the 96 x 48 fish. The sheet stores this one turned, so the part must be found in the
  // turned area.
  head->setPart({0, 0, 48, 48});
  cell->add(head);
  // No file has this name: the cell shows what a sprite without its picture looks like.
  cell->add(sprite("no such picture.png", 100, 120, 0.6f));
  Sprite* swimmer = sprite("disc.png", 67, 60);
  // Swim.plist gives three frames 0.25 s apart, so the third comes at 0.5 s. The disc is what the
  // sprite has before.
  swimmer->run(animate(FrameAnimations::find("Swim")));
  cell->add(swimmer);
}

void labels(Node* cell) {
  Label* box =
      placed(Label::create("Lines break to their box 金币很多", "", 16, {110, 0}, AlignX::Left), 67, 124);
  cell->add(box);
  Label* turned = placed(Label::create("turned", "", 20), 36, 62);
  turned->setRotation(-30);
  turned->setColor({255, 220, 120});
  cell->add(turned);
  Label* large = placed(Label::create("Ag", "", 12), 96, 62);
  // Size 12 at scale 4 is as large as size 48, which shows how enlarged letters are drawn.
  large->setScale(4);
  cell->add(large);
}

void digits(Node* cell) {
  cell->add(placed(DigitLabel::create("12345", "digits.png", 20, 32, '0'), 67, 120));
  // The strip begins at '0', code 48. The minus has code 45, three places before it, so the
  // picture has no cell for it.
  DigitLabel* score = placed(DigitLabel::create("6-789", "digits.png", 20, 32, '0'), 67, 70);
  score->setColor({150, 220, 255});
  cell->add(score);
}

void glows(Node* cell) {
  Batch* batch = Batch::create("glow.png");
  // Where lights overlap, their colours add up: full red and full green give {255, 255, 120}, as
  // 315 stops at 255.
  batch->setBlend(Blend::Additive);
  constexpr Color kLights[] = {{255, 60, 60}, {60, 255, 60}, {80, 80, 255}};
  constexpr Vec2 kPlaces[] = {{67, 112}, {50, 84}, {84, 84}};
  for (int i = 0; i < 3; ++i) {
    Sprite* light = sprite("glow.png", kPlaces[i].x, kPlaces[i].y, 1.4f);
    light->setColor(kLights[i]);
    batch->add(light);
  }
  cell->add(batch);
}

void shares(Node* cell) {
  Progress* bar = placed(Progress::create("fish_2.png"), 67, 134);
  bar->setKind(Progress::Kind::Bar);
  bar->setMidpoint({1, 0});
  bar->setChangeRate({1, 0});
  // Reaches 70 percent after 0.4 s, in time for the still picture.
  bar->run(progressTo(0.4f, 70));
  cell->add(bar);
  for (bool reversed : {false, true}) {
    Progress* pie = placed(Progress::create("frame.png"), reversed ? 98 : 36, 72);
    pie->setPercent(reversed ? 40 : 65);
    pie->setReversed(reversed);
    cell->add(pie);
  }
}

void stencils(Node* cell) {
  for (bool inverted : {false, true}) {
    // The glow fades towards its rim, so a stencil that weighs opacity looks different from one
    // that cuts hard. The inverted one keeps what the other hides.
    Stencil* stencil = placed(Stencil::create(sprite("glow.png", 0, 0, 1.1f)), 67, inverted ? 66 : 128);
    stencil->setInverted(inverted);
    NineSlice* ground = NineSlice::create("button.png", {20, 18, 20, 12});
    ground->setSize({110, 54});
    stencil->add(ground);
    cell->add(stencil);
  }
}

void frames(Node* cell) {
  // The middle part is 20 x 20 and leaves 14 on each side of the 48 x 48 picture. These borders
  // keep their size while the middle stretches.
  NineSlice* wide = placed(NineSlice::create("frame.png", {14, 14, 20, 20}), 67, 130);
  wide->setSize({120, 44});
  cell->add(wide);
  NineSlice* tall = placed(NineSlice::create("frame.png", {14, 14, 20, 20}), 40, 66);
  tall->setSize({30, 70});
  cell->add(tall);
  // Smaller than two borders together, which need 28, so this is the case where they no longer
  // fit.
  NineSlice* tiny = placed(NineSlice::create("frame.png", {14, 14, 20, 20}), 90, 66);
  tiny->setSize({20, 20});
  cell->add(tiny);
}

void canvas(Node* cell) {
  Canvas* card = placed(Canvas::create(120, 110), kMiddle.x, kMiddle.y);
  NineSlice* cover = placed(NineSlice::create("dimmed.png", {20, 18, 20, 12}), 60, 55);
  cover->setSize({120, 110});
  card->paint(cover);
  Drawing* brush = Drawing::create();
  // A dot without opacity does nothing when blended as usual. With Blend::Replace it overwrites
  // the cover with clear pixels and so rubs a hole.
  brush->dot({}, 12, {}, 0);
  brush->setBlend(Blend::Replace);
  // The brush goes from x 20 to 100.5 in a zigzag: i % 8 gives steps 0 1 2 3 4 3 2 1, times 8
  // points. One node serves for the whole trail, so paint must use its position at the time of the
  // call.
  for (int i = 0; i < 24; ++i)
    card->paint(placed(brush, 20 + i * 3.5f, 55 + (i % 8 < 4 ? i % 4 : 4 - i % 4) * 8.0f));
  // Added before the card, so that the fish shows through the rubbed holes.
  cell->add(sprite("fish_2.png", kMiddle.x, kMiddle.y));
  cell->add(card);
}

void drawings(Node* cell) {
  Drawing* drawing = Drawing::create();
  drawing->dot({36, 120}, 24, {255, 190, 80});
  // The middles are 22 apart, so the dots overlap and show how opacity 150 blends.
  drawing->dot({58, 120}, 24, {80, 190, 255}, 150);
  drawing->line({20, 50}, {115, 140}, 5, {255, 255, 255});
  drawing->box({80, 50, 40, 30}, {200, 80, 160});
  drawing->polygon({{20, 44}, {60, 50}, {40, 84}}, {120, 220, 120});
  cell->add(drawing);
}

void particles(Node* cell) {
  cell->add(placed(Particles::create("Burst.plist"), 67, 100));
}

void underWater(Node* cell) {
  NineSlice* sea = placed(NineSlice::create("frame.png", {14, 14, 20, 20}), kMiddle.x, kMiddle.y);
  sea->setSize({120, 110});
  // The fish belong to the frame that runs the waves, to show that children are bent along with
  // it.
  sea->add(sprite("fish_2.png", 60, 80));
  sea->add(sprite("fish_3.png", 60, 30));
  // Far stronger than in a sea, so that the waves show at this size.
  sea->run(sequence({waves(0.3f, 40, 40, 1, 6), waves(1000, 40, 40, 0, 40)}));
  cell->add(sea);
}

void menus(Node* cell) {
  auto item = [](const char* normal, const char* disabled) {
    auto corner = [](const char* picture) {
      Sprite* state = Sprite::create(picture);
      state->setAnchor({0, 0});
      return state;
    };
    // Normal and pressed use the same picture but need a sprite each, or the darker colour would
    // fall on both.
    Sprite* pressed = corner(normal);
    pressed->setColor({150, 150, 150});
    return MenuItem::create(corner(normal), pressed, corner(disabled));
  };
  MenuItem* normal = placed(item("button.png", "dimmed.png"), 36, 124);
  MenuItem* pressed = placed(item("button.png", "dimmed.png"), 98, 124);
  MenuItem* disabled = placed(item("button.png", "dimmed.png"), 67, 66);
  cell->add(Menu::create({normal, pressed, disabled}));
  pressed->setLooksPressed(true);
  disabled->setEnabled(false);
}

void order(Node* cell) {
  for (int i = 0; i < 5; ++i) {
    Sprite* disc = sprite("disc.png", 35 + i * 16.0f, 120, 1.4f);
    disc->setColor({static_cast<uint8_t>(255 - i * 40), 200, static_cast<uint8_t>(90 + i * 40)});
    // Discs 1 and 3 get the higher order and lie over 0, 2 and 4, although 4 is added last.
    cell->add(disc, i % 2);
  }
  Sprite* parent = sprite("frame.png", 67, 64);
  parent->setOpacity(90);
  parent->add(sprite("disc.png", 0, 0, 0.6f));
  // The negative order puts this child behind its own parent.
  parent->add(sprite("disc.png", 24, 44), -1);
  cell->add(parent);
}

void colors(Node* cell) {
  constexpr Color kSea[] = {{20, 90, 150}, {250, 190, 70}};
  for (int i = 0; i < 2; ++i) {
    ColorLayer* layer = ColorLayer::create(kSea[i], i == 0 ? 255 : 120);
    layer->setSize({70, 60});
    layer->setPosition({i == 0 ? 14.0f : 50.0f, i == 0 ? 90.0f : 50.0f});
    // The first layer stays straight; the second, half clear, is turned by 15 degrees and overlaps
    // it.
    layer->setRotation(i * 15.0f);
    cell->add(layer);
  }
}

void transforms(Node* cell) {
  Node* group = placed(Node::create(), kMiddle.x, kMiddle.y);
  group->setRotation(20);
  // Uneven scale above turned children slants them, which a node keeping just one angle and scale
  // could not show.
  group->setScale(1, 0.7f);
  for (int i = 0; i < 8; ++i) {
    Sprite* fish = sprite("fish_2.png", 0, 0, 0.45f);
    // The anchor lies 1.1 heights below the picture. Turning about it in steps of 45 degrees
    // spreads the eight fish into a ring.
    fish->setAnchor({0.5f, -1.1f});
    fish->setRotation(i * 45.0f);
    group->add(fish);
  }
  cell->add(group);
}

struct Exhibit {
  const char* caption;
  void (*fill)(Node* cell);
};

// The order here is the order on the wall: the first eight form the upper row.
constexpr Exhibit kExhibits[] = {
    {"sprites", sprites},        {"part, missing, frames", parts},
    {"labels", labels},          {"digit labels", digits},
    {"glowing batch", glows},    {"bar and pies", shares},
    {"soft stencils", stencils}, {"nine slices", frames},
    {"canvas, rubbed", canvas},  {"drawing", drawings},
    {"particles", particles},    {"waves", underWater},
    {"menu items", menus},       {"z-order, children", order},
    {"colour layers", colors},   {"turned and scaled", transforms},
};

}  // namespace

Node* galleryNodes() {
  Node* all = Node::create();
  for (int i = 0; i < static_cast<int>(std::size(kExhibits)); ++i) {
    Node* cell = Node::create();
    // Rows start at y 178 and 4, and the last column ends at 8 + 7 * 141 + 134 = 1129. The 16
    // exhibits fill both rows; a 17th would start at y -170, out of sight.
    cell->setPosition({8 + i % kColumns * (kCell.width + 7), 178 - i / kColumns * (kCell.height + 6)});
    Drawing* ground = Drawing::create();
    ground->box({{}, kCell}, {255, 255, 255}, 24);
    cell->add(ground);
    Label* caption = placed(Label::create(kExhibits[i].caption, "", 14), kMiddle.x, 14);
    caption->setColor({191, 227, 255});
    cell->add(caption);
    // Keeps the orders used by an exhibit among its own nodes, away from ground and caption.
    Node* inside = Node::create();
    kExhibits[i].fill(inside);
    cell->add(inside);
    all->add(cell);
  }
  return all;
}
