#include "engine/animation/Armature.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <set>

#include "engine/animation/ArmatureData.h"
#include "engine/base/Log.h"
#include "engine/base/NumberedTexts.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/DrawnTexts.h"

namespace engine {
namespace {

// The armatures of the files that were added, by file.
std::map<std::string, std::vector<std::shared_ptr<const ArmatureData>>> files;

// The files of the armatures that were dropped because nobody used them, by the armature's name.
std::map<std::string, std::string> homes;

std::shared_ptr<const ArmatureData> findData(const std::string& name) {
  for (const auto& [file, armatures] : files) {
    for (const auto& data : armatures) {
      if (data->name == name) return data;
    }
  }
  return nullptr;
}

Color multiplied(Color a, Color b) {
  auto part = [](uint8_t x, uint8_t y) { return static_cast<uint8_t>(x * y / 255); };
  return {part(a.red, b.red), part(a.green, b.green), part(a.blue, b.blue)};
}

}  // namespace

void Bone::setPicture(const std::string& name) {
  if (name.empty()) {
    picture_ = nullptr;
  } else if (Picture* found = Pictures::find(name)) {
    picture_ = found;
  }
}

// A bone in the frame that is being drawn.
struct Armature::Placed {
  Pose pose;
  Affine local;  // to the screen
  float opacity;
  bool visible;
};

Armature::Armature() {
  setAnchor({0.5f, 0.5f});
}

Armature::~Armature() = default;

Armature* Armature::create(const std::string& name) {
  return make<Armature>(name);
}

bool Armature::init(const std::string& name) {
  setName(name);
  data_ = findData(name);
  auto home = homes.find(name);
  if (!data_ && !addFile(home == homes.end() ? name + ".ExportJson" : home->second)) return true;
  if (!data_) data_ = findData(name);
  if (!data_) {
    if (Log::firstTime("armature " + name))
      Log::error("no armature %s in %s.ExportJson", name.c_str(), name.c_str());
    return true;
  }
  setSize(data_->size);
  bones_.resize(data_->bones.size());
  placed_.resize(data_->bones.size());
  for (size_t i = 0; i < bones_.size(); ++i) {
    const BoneData& bone = data_->bones[i];
    bones_[i].setBlend(bone.blend);
    if (bone.text == 0) continue;
    Label* text = Label::create(NumberedTexts::find(bone.text), "", bone.letters);
    text->setMerry(true);
    text->setWidest(bone.widest);
    text->setAnchor(bone.anchor);
    bones_[i].text_ = text;
  }
  return true;
}

bool Armature::addFile(const std::string& name) {
  if (files.count(name)) return true;
  Outline file(name);
  std::vector<std::shared_ptr<const ArmatureData>> armatures;
  for (const Outline::Line& line : file.lines()) {
    if (line.word(0) == "sheet") {
      Pictures::addSheet(line.word(1));
    } else if (line.word(0) == "armature") {
      armatures.push_back(ArmatureData::read(file, line));
    } else {
      file.fail(line, "expected: armature NAME, or sheet FILE");
    }
  }
  if (!file.isGood()) return false;
  files[name] = std::move(armatures);
  return true;
}

void Armature::dropFile(const std::string& file) {
  files.erase(file);
  std::erase_if(homes, [&](const auto& entry) { return entry.second == file; });
}

void Armature::dropUnused() {
  auto isUnused = [](const std::shared_ptr<const ArmatureData>& data) { return data.use_count() == 1; };
  std::erase_if(files, [&](const auto& entry) {
    const auto& [file, armatures] = entry;
    if (!std::all_of(armatures.begin(), armatures.end(), isUnused)) return false;
    for (const auto& data : armatures) homes[data->name] = file;
    return true;
  });
}

bool Armature::play(const std::string& name, Repeat repeat) {
  const Movement* found = nullptr;
  for (size_t i = 0; data_ && i < data_->movements.size(); ++i) {
    if (data_->movements[i].name == name) found = &data_->movements[i];
  }
  if (!found) {
    if (data_ && Log::firstTime("movement " + data_->name + "/" + name)) {
      Log::error("no movement %s of %s", name.c_str(), data_->name.c_str());
    }
    return false;
  }
  movement_ = found;
  time_ = 0;
  repeats_ = repeat == Repeat::AsMade ? found->repeats : repeat == Repeat::Forever;
  playing_ = true;
  paused_ = false;
  Scheduler::every({this, &Armature::step});
  return true;
}

const std::string& Armature::movement() const {
  static const std::string none;
  return movement_ ? movement_->name : none;
}

Bone* Armature::bone(const std::string& name) {
  for (size_t i = 0; i < bones_.size(); ++i) {
    if (data_->bones[i].name == name) return &bones_[i];
  }
  return nullptr;
}

// Starts the timer again if a removal with clean-up has stopped it.
void Armature::enter() {
  Node::enter();
  if (playing_) Scheduler::every({this, &Armature::step});
}

void Armature::step(float dt) {
  if (paused_) return;
  time_ += dt * speed_;
  if (time_ < movement_->length) return;
  const std::string& name = movement_->name;
  if (repeats_) {
    if (movement_->length <= 0) return;  // a movement without length stands still
    time_ = std::fmod(time_, movement_->length);
    listener_(this, ArmatureEvent::LoopCompleted, name);
    return;
  }
  time_ = movement_->length;
  playing_ = false;
  Scheduler::stop({this, &Armature::step});
  listener_(this, ArmatureEvent::Completed, name);
}

void Armature::draw(Painter& painter, const Affine& local) {
  placeBones(local.after({1, 0, 0, 1, size().width / 2, size().height / 2}));
  for (size_t i = 0; i < bones_.size(); ++i) {
    int place = data_->order[i];
    const Placed& placed = placed_[place];
    const Bone& bone = bones_[place];
    const Picture* picture = bone.picture_ ? bone.picture_.get() : placed.pose.picture.get();
    int opacity = std::clamp(static_cast<int>(placed.opacity * bone.opacity_ / 255 + 0.5f), 0, 255);
    if (bone.text_ && placed.visible) {
      bone.text_->setColor(multiplied(color(), placed.pose.color));
      bone.text_->setOpacity(static_cast<uint8_t>(opacity));
      DrawnTexts::By by(*this);
      bone.text_->visit(painter, placed.local);
    }
    if (!picture || !placed.visible || opacity == 0) continue;
    Vec2 anchor = data_->bones[place].anchor;
    Affine corner{1, 0, 0, 1, -anchor.x * picture->size.width, -anchor.y * picture->size.height};
    painter.picture(*picture, placed.local.after(corner), multiplied(color(), placed.pose.color),
                    static_cast<uint8_t>(opacity), bone.blend_);
  }
}

// Finds out where every bone is at this moment; parents stand before their children.
void Armature::placeBones(const Affine& origin) {
  for (size_t i = 0; i < bones_.size(); ++i) placed_[i].pose = data_->bones[i].rest;
  if (movement_) {
    for (const Movement::Part& part : movement_->parts) part.track.apply(time_, placed_[part.bone].pose);
  }
  for (size_t i = 0; i < bones_.size(); ++i) {
    Placed& bone = placed_[i];
    int parent = data_->bones[i].parent;
    bone.local = (parent < 0 ? origin : placed_[parent].local).after(placed(bone.pose));
    bone.opacity = bone.pose.opacity / 255 * (parent < 0 ? opacity() : placed_[parent].opacity);
    bone.visible = bone.pose.visible && (parent < 0 || placed_[parent].visible);
  }
}

}  // namespace engine
