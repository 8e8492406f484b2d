#include "engine/animation/Timelines.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Track.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/ImageView.h"

namespace engine {
namespace {

struct Part {
  Weak<Widget> widget;
  Track track;
};

struct Timeline {
  std::string name;
  std::vector<Part> parts;
  float length = 0;
  bool repeats = false;

  bool playing = false;
  float time = 0;
  Handler<> ended;
};

void show(Widget& widget, const Track& track, float time) {
  const Pose before{widget.position(),
                    {widget.scaleX(), widget.scaleY()},
                    widget.rotation(),
                    float(widget.opacity()),
                    widget.color(),
                    widget.isVisible(),
                    nullptr};
  Pose pose = before;
  track.apply(time, pose);
  if (pose.position != before.position) widget.setPosition(pose.position);
  if (pose.scale != before.scale) widget.setScale(pose.scale.x, pose.scale.y);
  if (pose.rotation != before.rotation) widget.setRotation(pose.rotation);
  if (pose.opacity != before.opacity) widget.setOpacity(static_cast<uint8_t>(std::lround(pose.opacity)));
  if (pose.color != before.color) widget.setColor(pose.color);
  if (pose.visible != before.visible) widget.setVisible(pose.visible);
  ImageView* image = pose.picture ? dynamic_cast<ImageView*>(&widget) : nullptr;
  if (image) image->setPicture(pose.picture.get());
}

// The timelines of one root, which keeps this object alive.
class RootTimelines : public Object {
 public:
  RootTimelines(const std::string& file, Widget* root) : file_(file), root_(root) {}

  const std::string& file() const { return file_; }
  bool hearsTime() const override { return root_ && root_->hearsTime(); }

  void read(Outline& file, const Outline::Line& line) {
    Timeline timeline;
    timeline.name = line.word(1);
    timeline.repeats = line.has("loop");
    for (const Outline::Line& part : line.below) {
      Widget* widget = root_->find(part.word(0));
      if (!widget) return file.fail(part, "no widget " + part.word(0));
      timeline.parts.push_back({widget, {}});
      timeline.parts.back().track.read(file, part, widget->position());
      timeline.length = std::max(timeline.length, timeline.parts.back().track.end());
    }
    timelines_.push_back(std::move(timeline));
  }

  Timeline* find(const std::string& name) {
    for (Timeline& timeline : timelines_) {
      if (timeline.name == name) return &timeline;
    }
    return nullptr;
  }

  void play(Timeline& timeline, const Handler<>& ended) {
    timeline.playing = true;
    timeline.time = 0;
    timeline.ended = ended;
    show(timeline);
    Scheduler::every({this, &RootTimelines::step});
  }

 private:
  void step(float dt) {
    for (Timeline& timeline : timelines_) {
      if (timeline.playing) advance(timeline, dt);
    }
    // A callback may have started a timeline again.
    bool anyPlays =
        std::any_of(timelines_.begin(), timelines_.end(), [](const Timeline& t) { return t.playing; });
    if (!anyPlays) Scheduler::stop({this, &RootTimelines::step});
  }

  void advance(Timeline& timeline, float dt) {
    timeline.time += dt;
    bool ends = timeline.time >= timeline.length;
    if (ends && timeline.repeats)
      timeline.time = timeline.length > 0 ? std::fmod(timeline.time, timeline.length) : 0;
    show(timeline);
    if (!ends || timeline.repeats) return;
    timeline.playing = false;
    Handler<> ended = timeline.ended;
    ended();
  }

  void show(const Timeline& timeline) {
    for (const Part& part : timeline.parts) {
      if (Widget* widget = part.widget.get()) engine::show(*widget, part.track, timeline.time);
    }
  }

  std::string file_;
  Weak<Widget> root_;
  std::vector<Timeline> timelines_;
};

// The timelines of all living roots, the newest last.
std::vector<Weak<RootTimelines>> all;

RootTimelines* newest(const std::string& layout) {
  for (auto roots = all.rbegin(); roots != all.rend(); ++roots) {
    if (*roots && (*roots)->file() == layout) return roots->get();
  }
  return nullptr;
}

// The timeline of that name in the layout's newest root, or null.
Timeline* find(const std::string& layout, const std::string& name) {
  RootTimelines* timelines = newest(layout);
  return timelines ? timelines->find(name) : nullptr;
}

}  // namespace

void Timelines::read(Outline& file, Widget* root) {
  RootTimelines* timelines = new RootTimelines(file.file(), root);
  root->keep(timelines);
  for (const Outline::Line& line : file.lines()) {
    if (line.word(0) == "timeline") timelines->read(file, line);
  }
  std::erase_if(all, [](const Weak<RootTimelines>& roots) { return !roots; });
  all.push_back(timelines);
}

bool Timelines::play(const std::string& layout, const std::string& name, const Handler<>& ended) {
  Timeline* timeline = find(layout, name);
  if (!timeline) {
    if (Log::firstTime("timeline " + layout + "/" + name))
      Log::error("no timeline %s of %s", name.c_str(), layout.c_str());
    return false;
  }
  newest(layout)->play(*timeline, ended);
  return true;
}

void Timelines::stop(const std::string& layout, const std::string& name) {
  if (Timeline* timeline = find(layout, name)) timeline->playing = false;
}

bool Timelines::isPlaying(const std::string& layout, const std::string& name) {
  Timeline* timeline = find(layout, name);
  return timeline && timeline->playing;
}

}  // namespace engine
