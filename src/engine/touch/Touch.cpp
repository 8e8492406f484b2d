#include "engine/touch/Touch.h"

#include <algorithm>
#include <vector>

#include "engine/scene/Node.h"

namespace engine {
namespace {

struct Registration {
  TouchDelegate* delegate;
  int priority;
  bool swallows;
  uint64_t order;  // counts up with each registration
};

struct Event {
  enum Kind { Press, Move, Release, CancelAll } kind;
  int finger;
  Vec2 point;
};

// What quick taps at one place are meant for.
struct Meant {
  int series;
  ObjectId button = {};    // the one that they pressed, if any
  std::string words = {};  // the text on that button
  Vec2 place = {};         // where they pressed it
};

// A finger on the screen, and the delegates that have claimed it.
struct Finger {
  Touch touch;
  Meant meant;
  bool mayPress;
  std::vector<TouchDelegate*> claims;
};

// Where a finger has just lifted. A tap at the same place before the time `until` continues its series.
struct Lift {
  Vec2 place;
  Meant meant;
  double until;
};

std::vector<Registration>& registrations() {
  static auto* all = new std::vector<Registration>;
  return *all;
}

std::vector<Event>& events() {
  static auto* all = new std::vector<Event>;
  return *all;
}

std::vector<Finger>& fingers() {
  static auto* all = new std::vector<Finger>;
  return *all;
}

std::vector<Lift>& lifts() {
  static auto* all = new std::vector<Lift>;
  return *all;
}

double time = 0;  // s, the sum of all steps so far
int series = 0;   // the present series of quick taps; taps of an earlier one press nothing more
double restUntil = 0;

Registration* findRegistration(const TouchDelegate* delegate) {
  for (Registration& one : registrations()) {
    if (one.delegate == delegate) return &one;
  }
  return nullptr;
}

Finger* findFinger(int id) {
  for (Finger& one : fingers()) {
    if (one.touch.finger == id) return &one;
  }
  return nullptr;
}

bool isClaimed(const Finger& finger, const TouchDelegate* delegate) {
  return std::find(finger.claims.begin(), finger.claims.end(), delegate) != finger.claims.end();
}

bool isBelow(const Node* node, const Node* ancestor) {
  while (node && node != ancestor) node = node->parent();
  return node && ancestor;
}

bool isOffStage(const TouchDelegate* delegate) {
  const Node* node = delegate->touchNode();
  return node && !node->isRunning();
}

// At equal priority, puts the delegates inside a layer in front of the layer itself.
void askChildrenFirst(std::vector<Registration>& order) {
  for (size_t asked = 0; asked < order.size(); ++asked) {
    size_t next = asked;
    for (size_t i = asked + 1; i < order.size() && order[i].priority == order[asked].priority; ++i) {
      const Node* layer = order[next].delegate->touchNode();
      const Node* node = order[i].delegate->touchNode();
      if (node != layer && isBelow(node, layer)) next = i;
    }
    std::rotate(order.begin() + asked, order.begin() + next, order.begin() + next + 1);
  }
}

std::vector<Registration> askingOrder() {
  std::vector<Registration> order = registrations();
  std::erase_if(order, [](const Registration& one) { return isOffStage(one.delegate); });
  std::sort(order.begin(), order.end(), [](const Registration& a, const Registration& b) {
    return a.priority != b.priority ? a.priority < b.priority : a.order > b.order;
  });
  askChildrenFirst(order);
  return order;
}

constexpr float kOnePlace = 40;  // points; fingers tremble
constexpr double kQuick = 0.5;   // s from one tap to the next
// The same after a refused tap: a player who then tries again more slowly means what is there now.
constexpr double kQuicker = 0.3;

// What a touch at this point is meant for: the same as the quick taps that it continues.
Meant meantAt(Vec2 point) {
  std::erase_if(lifts(), [](const Lift& lift) { return lift.until < time; });
  auto last = std::find_if(lifts().rbegin(), lifts().rend(),
                           [=](const Lift& lift) { return distance(lift.place, point) <= kOnePlace; });
  return last == lifts().rend() ? Meant{series} : last->meant;
}

// Whether taps that are meant for one thing may press this button; null = what is touched isn't a button.
bool isMeant(const Node* button, const Meant& meant) {
  if (meant.button == ObjectId{}) return true;
  if (!button) return false;
  if (button->id() == meant.button) return button->shownText() == meant.words;
  return !button->isUnder(meant.place);  // the finger has moved to it
}

void begin(const Touch& touch) {
  Meant meant = meantAt(touch.position);
  fingers().push_back({touch, meant, meant.series == series && time >= restUntil, {}});
  Finger& finger = fingers().back();
  for (const Registration& asked : askingOrder()) {
    const Registration* now = findRegistration(asked.delegate);
    if (!now || now->order != asked.order || isOffStage(asked.delegate)) continue;
    if (!asked.delegate->touchBegan(touch)) continue;
    if (findRegistration(asked.delegate)) finger.claims.push_back(asked.delegate);
    if (asked.swallows) return;
  }
}

// Tells those who claimed the touch and are still there: a claim becomes null when its owner is removed.
void tell(int id, void (TouchDelegate::*operation)(const Touch&)) {
  const Finger* finger = findFinger(id);
  if (!finger) return;
  for (TouchDelegate* const& claim : finger->claims) {
    if (claim && !isOffStage(claim)) (claim->*operation)(finger->touch);
  }
}

void end(int id, void (TouchDelegate::*operation)(const Touch&)) {
  tell(id, operation);
  std::erase_if(fingers(), [id](const Finger& finger) { return finger.touch.finger == id; });
}

void moveTo(int id, Vec2 point) {
  Finger* finger = findFinger(id);
  if (!finger || finger->touch.position == point) return;
  finger->touch.previous = finger->touch.position;
  finger->touch.position = point;
  tell(id, &TouchDelegate::touchMoved);
}

void handle(const Event& event) {
  switch (event.kind) {
    case Event::Press:
      end(event.finger, &TouchDelegate::touchCancelled);  // its release got lost
      begin({event.finger, event.point, event.point, event.point});
      break;
    case Event::Move:
      moveTo(event.finger, event.point);
      break;
    case Event::Release:
      moveTo(event.finger, event.point);
      if (const Finger* finger = findFinger(event.finger);
          finger && distance(finger->touch.start, event.point) <= kOnePlace)  // a tap, not a swipe
        lifts().push_back({event.point, finger->meant, time + (finger->mayPress ? kQuick : kQuicker)});
      end(event.finger, &TouchDelegate::touchEnded);
      break;
    case Event::CancelAll:
      while (!fingers().empty()) end(fingers().back().touch.finger, &TouchDelegate::touchCancelled);
      break;
  }
}

void dropClaims(const TouchDelegate* delegate) {
  for (Finger& finger : fingers()) {
    for (TouchDelegate*& claim : finger.claims) {
      if (claim == delegate) claim = nullptr;
    }
  }
}

}  // namespace

TouchDelegate::~TouchDelegate() {
  Touches::remove(this);
}

void Touches::add(TouchDelegate* delegate, int priority, bool swallows) {
  static uint64_t orders = 0;
  Registration registration{delegate, priority, swallows, ++orders};
  if (Registration* old = findRegistration(delegate)) {
    *old = registration;
  } else {
    registrations().push_back(registration);
  }
}

void Touches::remove(TouchDelegate* delegate) {
  if (std::erase_if(registrations(), [=](const Registration& one) { return one.delegate == delegate; })) {
    dropClaims(delegate);
  }
}

void Touches::removeAll() {
  registrations().clear();
  for (Finger& finger : fingers()) std::fill(finger.claims.begin(), finger.claims.end(), nullptr);
}

bool Touches::has(const TouchDelegate* delegate) {
  return findRegistration(delegate);
}

bool Touches::isFollowing(const TouchDelegate* delegate) {
  return std::any_of(fingers().begin(), fingers().end(),
                     [=](const Finger& finger) { return isClaimed(finger, delegate); });
}

bool Touches::mayPress(const Touch& touch, const Node* button) {
  Finger* finger = findFinger(touch.finger);
  if (!finger) return true;
  finger->mayPress = finger->mayPress && isMeant(button, finger->meant);
  if (finger->mayPress && button)
    finger->meant = {finger->meant.series, button->id(), button->shownText(), touch.position};
  return finger->mayPress;
}

void Touches::endQuickTaps(float rest) {
  ++series;
  restUntil = std::max(restUntil, time + rest);
}

void Touches::press(int finger, Vec2 point) {
  events().push_back({Event::Press, finger, point});
}

void Touches::move(int finger, Vec2 point) {
  events().push_back({Event::Move, finger, point});
}

void Touches::release(int finger, Vec2 point) {
  events().push_back({Event::Release, finger, point});
}

void Touches::cancelAll() {
  events().push_back({Event::CancelAll, 0, {}});
}

void Touches::deliver(float dt, bool takesNew) {
  static std::vector<Event> now;
  now.swap(events());
  for (const Event& event : now) {
    if (takesNew || event.kind != Event::Press) handle(event);
  }
  now.clear();
  time += dt;
}

}  // namespace engine
