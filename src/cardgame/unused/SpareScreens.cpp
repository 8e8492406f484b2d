// Nothing in the game calls this: sounds, marks and figures that the card game's screens could have.
#include "cardgame/CardGameTool.h"
#include "cardgame/rooms/CardMainLayer.h"
#include "cardgame/table/CardGameLayer.h"
#include "engine/draw/Picture.h"
#include "engine/sound/Sound.h"

using engine::Armature;
using engine::Sound;

namespace KVCardGame {

Armature* CardGameTool::armatureFlash(const std::string& name, const std::string& sheet,
                                      const std::string& movement) const {
  engine::Pictures::addSheet(sheet);
  return armatureFlash(name, movement);
}

int CardGameTool::playEffect(bool mute, const std::string& file, bool loop) const {
  return mute ? -1 : Sound::playEffect(file, loop);
}

void CardGameTool::stopEffect(int number) const {
  if (number != -1) Sound::stopEffect(number);
}

void CardGameTool::clearAndPlayNewEffect(bool mute, const std::string& file) const {
  if (mute) return;
  Sound::stopAllEffects();
  playEffect(mute, file);
}

void CardGameTool::pauseAllSound() const {
  Sound::stopAllEffects();
  Sound::pauseMusic();
}

void CardGameTool::resumeBackgroundSound() const {
  Sound::isMusicPlaying() ? Sound::resumeMusic() : playBackgroundSound(false, true);
}

void CardGameLayer::changeMarkImgState(int landlord) const {
  for (int seat = 0; seat < CardTable::kSeats; ++seat) seats_[seat].showMark(seat == landlord);
}

void CardGameLayer::changeCallImgState(bool shown) const {
  for (int seat = 0; seat < CardTable::kSeats; ++seat) of("Image_Call_{}", seat)->setVisible(shown);
}

void CardGameLayer::showAccountBankerMark(bool user, bool right, bool left) const {
  const bool marks[] = {user, right, left};
  for (int seat = 0; seat < CardTable::kSeats; ++seat)
    of("Image__Account_{}_Mark", seat)->setVisible(marks[seat]);
}

void CardMainLayer::showPersonAnimate(int room) {
  constexpr struct {
    const char* armature;
    float side;
  } kFigures[] = {{"nm1", -320}, {"js2", 0}, {"js3", 310}, {"nm1", 0}};
  constexpr int kRooms = 3;
  const auto& chosen = kFigures[room >= 0 && room < kRooms ? room : kRooms];
  Armature* figure = CardGameTool::sharedCardGameTool()->armatureFlash(chosen.armature, "Animation1");
  figure->setPosition({engine::kDesignWidth / 2 + chosen.side, 335});
  figure->setScale(0.5f);
  root()->add(figure);
}

}  // namespace KVCardGame
