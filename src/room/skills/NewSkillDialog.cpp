#include "room/skills/NewSkillDialog.h"

#include "engine/action/Action.h"
#include "engine/scene/Sprite.h"
#include "room/Notices.h"

using namespace engine;

void NewSkillDialog::show(Node* display, Vec2 target, int cannon) {
  NewSkillDialog* skill = make<NewSkillDialog>();
  skill->cannon_ = cannon;
  Sprite* picture = Sprite::create("NewSkill_0.png");
  picture->setOpacity(0);
  picture->run(easeExponentialIn(fadeIn(1)));
  skill->add(picture);
  skill->setPosition({kDesignWidth / 2, kDesignHeight / 2 + 50});
  skill->setScale(10);
  skill->run(sequence({easeExponentialIn(scaleTo(1, 1)), delay(2), easeExponentialIn(moveTo(0.5f, target)),
                       call({skill, &NewSkillDialog::flyFinish}), removeSelf()}));
  display->add(skill, 200);
}

void NewSkillDialog::flyFinish() {
  notice::readyUseSkill.post(cannon_);
}
