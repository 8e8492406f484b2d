#include "ui/unused/AnimatePacker.h"

#include <pugixml.hpp>

#include "engine/base/Log.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/files/Files.h"

using namespace engine;

AnimatePacker* AnimatePacker::getInstance() {
  static auto* packer = new AnimatePacker;
  return packer;
}

void AnimatePacker::loadAnimations(const std::string& path) {
  freeAnimations(path);
  std::string bytes = Files::read(path);
  pugi::xml_document document;
  if (!document.load_buffer(bytes.data(), bytes.size()))
    return Log::error("Unreadable animations %s", path.c_str());
  std::string folder = path.substr(0, path.rfind('/') + 1);
  for (const pugi::xpath_node& sheet : document.select_nodes("//plist")) {
    sheets_[path].push_back(folder + sheet.node().text().get());
    Pictures::addSheet(sheets_[path].back());
  }
  for (const pugi::xpath_node& found : document.select_nodes("//animation")) {
    pugi::xml_node element = found.node();
    std::vector<Ref<Picture>> frames;
    for (pugi::xml_node frame : element.children("spriteFrame")) {
      frames.emplace_back(Pictures::findOrPlaceholder(frame.text().get()));
    }
    std::string name = element.child("name").text().get();
    FrameAnimations::add(name,
                         FrameAnimation::create(std::move(frames), element.child("delay").text().as_float()));
    animations_[name] = {element.child("flipX").text().as_bool(), element.child("flipY").text().as_bool()};
    names_[path].push_back(name);
  }
}

Action* AnimatePacker::getAnimate(const std::string& name) {
  return animations_.contains(name) ? animate(FrameAnimations::find(name)) : nullptr;
}

Action* AnimatePacker::getSequence(const std::string& name) {
  auto found = animations_.find(name);
  if (found == animations_.end()) return nullptr;
  return sequence({flipX(found->second.flipX), flipY(found->second.flipY), getAnimate(name)});
}

Action* AnimatePacker::createSequence(const std::vector<Action*>& actions) {
  return sequence(actions);
}

void AnimatePacker::freeAnimations(const std::string& path) {
  for (const std::string& name : names_[path]) {
    FrameAnimations::drop(name);
    animations_.erase(name);
  }
  for (const std::string& sheet : sheets_[path]) Pictures::dropSheet(sheet);
  names_.erase(path);
  sheets_.erase(path);
}
