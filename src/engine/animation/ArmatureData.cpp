#include "engine/animation/ArmatureData.h"

#include <algorithm>
#include <numeric>

namespace engine {
namespace {

bool readSetting(BoneData& bone, const std::string& key, const std::string& value) {
  Pose& rest = bone.rest;
  uint8_t opacity = 0;
  if (key == "picture") {
    rest.picture = Pictures::findOrPlaceholder(value);
    return true;
  }
  if (key == "blend") {
    bone.blend = value == "additive" ? Blend::Additive : Blend::Normal;
    return value == "additive" || value == "normal";
  }
  if (key == "opacity" && Outline::read(value, opacity)) {
    rest.opacity = opacity;
    return true;
  }
  return (key == "at" && Outline::read(value, rest.position)) ||
         (key == "scale" && Outline::readOneOrTwo(value, rest.scale)) ||
         (key == "turn" && Outline::read(value, rest.rotation)) ||
         (key == "color" && Outline::read(value, rest.color)) ||
         (key == "anchor" && Outline::read(value, bone.anchor)) ||
         (key == "z" && Outline::read(value, bone.z)) ||
         (key == "string" && Outline::read(value, bone.text)) ||
         (key == "font" && Outline::read(value, bone.letters)) ||
         (key == "widest" && Outline::read(value, bone.widest));
}

void readBone(Outline& file, const Outline::Line& line, int parent, ArmatureData& data) {
  if (line.word(0) != "bone" || line.word(1).empty()) return file.fail(line, "expected: bone NAME");
  BoneData bone;
  bone.name = line.word(1);
  bone.parent = parent;
  bone.rest.visible = !line.has("hidden");
  for (const auto& [key, value] : line.settings) {
    if (key == "step" || key == "columns") continue;
    if (!readSetting(bone, key, value)) return file.fail(line, "can't read " + key + "=" + value);
  }
  Vec2 step;
  if (!line.readStep(step)) return file.fail(line, "step=X,Y columns=NUMBER");
  bone.rest.position += step;
  int place = static_cast<int>(data.bones.size());
  data.bones.push_back(bone);
  for (const Outline::Line& below : line.below) readBone(file, below, place, data);
}

void readMovement(Outline& file, const Outline::Line& line, ArmatureData& data) {
  if (line.word(1).empty()) return file.fail(line, "expected: movement NAME");
  Movement movement;
  movement.name = line.word(1);
  movement.repeats = line.has("loop");
  for (const Outline::Line& part : line.below) {
    auto bone = std::find_if(data.bones.begin(), data.bones.end(),
                             [&part](const BoneData& bone) { return bone.name == part.word(0); });
    if (bone == data.bones.end()) return file.fail(part, "no bone " + part.word(0));
    movement.parts.push_back({static_cast<int>(bone - data.bones.begin()), {}});
    movement.parts.back().track.read(file, part, bone->rest.position);
    movement.length = std::max(movement.length, movement.parts.back().track.end());
  }
  data.movements.push_back(std::move(movement));
}

// The smallest box with the origin in its middle that holds the whole figure at rest.
Size measure(const ArmatureData& data) {
  Size half;
  std::vector<Affine> places;
  for (const BoneData& bone : data.bones) {
    Affine place = placed(bone.rest);
    if (bone.parent >= 0) place = places[bone.parent].after(place);
    places.push_back(place);
    if (!bone.rest.picture) continue;
    Size size = bone.rest.picture->size;
    Rect box = apply(place, Rect({-bone.anchor.x * size.width, -bone.anchor.y * size.height}, size));
    half.width = std::max({half.width, -box.x, box.right()});
    half.height = std::max({half.height, -box.y, box.top()});
  }
  return {half.width * 2, half.height * 2};
}

}  // namespace

Affine placed(const Pose& pose) {
  Affine place = turned(pose.rotation, pose.scale);
  place.x0 = pose.position.x;
  place.y0 = pose.position.y;
  return place;
}

std::shared_ptr<const ArmatureData> ArmatureData::read(Outline& file, const Outline::Line& line) {
  auto data = std::make_shared<ArmatureData>();
  data->name = line.word(1);
  if (data->name.empty()) file.fail(line, "expected: armature NAME");
  for (const Outline::Line& below : line.below) {
    if (below.word(0) == "movement") {
      readMovement(file, below, *data);
    } else {
      readBone(file, below, -1, *data);
    }
  }
  data->size = measure(*data);
  for (const auto& [key, value] : line.settings) {
    if (key != "size" || !Outline::read(value, data->size))
      file.fail(line, "can't read " + key + "=" + value);
  }
  data->order.resize(data->bones.size());
  std::iota(data->order.begin(), data->order.end(), 0);
  std::stable_sort(data->order.begin(), data->order.end(),
                   [&data](int a, int b) { return data->bones[a].z < data->bones[b].z; });
  return file.isGood() ? data : nullptr;
}

}  // namespace engine
