#include "ui/lobby/RoomCarousel.h"

#include <algorithm>

#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "server/cannons/RoomPrices.h"
#include "ui/GameTools.h"
#include "ui/Widgets.h"

using namespace engine;

namespace {

constexpr Vec2 g_ptRoom[] = {{180, 225}, {485, 230}, {778, 225}};  // of the buttons, by slot
constexpr float g_fScale[] = {0.71f, 1, 0.71f};
constexpr Vec2 kCardFromButton = {-50, 150};

constexpr int kFirstCardTag = 1006;
constexpr int kTurnSound = 44;
constexpr float kTurnTime = 0.2f;  // s

// From each of these amounts of gold on, the next room suits the player.
constexpr int64_t kSuits[] = {5000, 300000, 1000000, 5000000};

constexpr int kCannonsText = 1226;
constexpr int kForEverybodyText = 1228;

// What moves on a room's card, and where it stands in the frame.
struct View {
  const char* armature;
  const char* movement;
  Vec2 place;
  float scale;
};
constexpr float kInfoWidth = 236;  // of the plate, inside its rim
constexpr View kViews[RoomCarousel::kRooms] = {{"buyufangjianxin", "xinshoufang", {20, 40}, 1},
                                               {"buyufangjianxin", "gaobeifang", {20, 30}, 1},
                                               {"guojidatngjs", "Animation1", {0, 60}, 1},
                                               {"lumarokedtdh", "Animation1", {70, 80}, 0.75f},
                                               {"guojidatngjs", "Animation7", {25, 60}, 1}};

Vec2 cardPlace(int slot) {
  return g_ptRoom[slot] + kCardFromButton;
}

void addLine(Node* info, const std::string& text, int size, Color color, float y) {
  Label* label = GameTools::createLabel(text, size, color, true);
  label->setPosition({0, y});
  label->setWidest(kInfoWidth);
  info->add(label);
}

// The room's name, its cannons, and the gold that a player needs to enter.
Node* createInfo(int room) {
  Node* info = Node::create();
  Sprite* ground = Sprite::create("SelectRoomLayer_RoomInfo_Bg.png");
  info->add(ground);
  addLine(info, FileString::getStringByID(text::kFirstRoomName + room), 27, {255, 236, 170}, 37);
  if (const LockScene* scene = RoomPrices::getTollChest(static_cast<uint8_t>(room + 1))) {
    addLine(info, FileString::getStringByID(kCannonsText, {scene->minCannon, scene->maxCannon}), 21,
            {255, 255, 255}, 1);
  }
  const ThroughTaskInfo* limits = ThroughTaskHelper::share()->getThroughTaskInfo(room + 1);
  bool free = !limits || limits->MinScore <= 0;
  addLine(info,
          free ? FileString::getStringByID(kForEverybodyText)
               : FileString::getStringByID(text::kFromGold, {grouped(limits->MinScore)}),
          19, {170, 236, 245}, -30);
  return info;
}

}  // namespace

int RoomCarousel::CheckComeRoom(int64_t gold) {
  int room = 0;
  for (int64_t from : kSuits) room += gold >= from;
  return std::min(room, ThroughTaskHelper::share()->bestRoom(gold) - 1);
}

void RoomCarousel::open(int room) {
  view_->setVisible(true);
  first_ = (room + kRooms - kMiddle) % kRooms;
  for (int i = 0; i < kRooms; ++i) view_->removeByTag(kFirstCardTag + i);
  for (int slot = kLeft; slot < kSlots; ++slot) {
    Node* shown = card(at(slot));
    shown->setPosition(cardPlace(slot));
    shown->setScale(g_fScale[slot]);
  }
  placeButtons();
}

void RoomCarousel::close() {
  view_->setVisible(false);
  for (int i = 1; i <= kRooms; ++i) view_->get("Btn_Room_" + std::to_string(i))->setTouchable(false);
}

Node* RoomCarousel::card(int room) {
  Node* card = view_->child(kFirstCardTag + room);
  return card ? card : createCard(room);
}

Node* RoomCarousel::createCard(int room) {
  const View& view = kViews[room];
  Armature* frame = Armature::create("guojibuydati");
  frame->play("dikuang");
  Armature* sea = Armature::create(view.armature);
  sea->play(view.movement);
  sea->setPosition(view.place);
  sea->setScale(view.scale);
  frame->add(sea, 100, kFirstCardTag + room);
  Node* info = createInfo(room);
  info->setPosition({0, -120});
  frame->add(info, 100);
  view_->add(frame, 5, kFirstCardTag + room);
  return frame;
}

void RoomCarousel::moveLeft() {
  turn(1);
}

void RoomCarousel::moveRight() {
  turn(-1);
}

void RoomCarousel::turn(int by) {
  SoundHelper::sharedEngine()->playEffect(kTurnSound);
  first_ = (first_ + by + kRooms) % kRooms;
  int comes = by > 0 ? kRight : kLeft;
  for (int i = 0; i < kRooms; ++i) {
    if (Node* old = view_->child(kFirstCardTag + i)) {
      old->stopAllActions();
      old->setVisible(false);
    }
  }
  for (int slot = kLeft; slot < kSlots; ++slot) {
    Node* shown = card(at(slot));
    shown->setVisible(true);
    // A card moves in from the slot beside it; the new one grows in its own slot.
    int from = slot == comes ? slot : slot + by;
    shown->setPosition(cardPlace(from));
    shown->setScale(slot == comes ? 0 : g_fScale[from]);
    shown->run(easeSineOut(moveTo(kTurnTime, cardPlace(slot))));
    shown->run(easeSineOut(scaleTo(kTurnTime, g_fScale[slot])));
  }
  placeButtons();
}

void RoomCarousel::placeButtons() {
  for (int slot = 0; slot < kRooms; ++slot) {
    Widget* button = view_->get("Btn_Room_" + std::to_string(at(slot) + 1));
    button->setTouchable(slot < kSlots);
    if (slot >= kSlots) continue;
    button->setPosition(g_ptRoom[slot]);
    button->setScale(g_fScale[slot]);
  }
}

bool RoomCarousel::choose(int room) {
  if (room == at(kMiddle)) return true;
  room == at(kLeft) ? moveRight() : moveLeft();
  return false;
}
