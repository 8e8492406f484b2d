#include "ui/LayoutLayer.h"

#include <utility>

#include "engine/action/Action.h"
#include "engine/ui/TextInput.h"
#include "net/service/LobbySocketSink.h"
#include "net/web/QXHttpClient.h"
#include "server/CLobbyDataSink.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

LayoutLayer::LayoutLayer(const std::string& layout) : layout_(layout), group_(LayoutGroup::create()) {
  group_->setTouchPriority(kTouchPriority);
  on(LayoutGroup::kCloseButton, &LayoutLayer::destroy);
}

void LayoutLayer::enter() {
  Layer::enter();
  bool read = group_->show(layout_);
  if (!group_->parent()) add(group_.get());
  if (!read) return removeFromParent();
  fill();
  group_->listenTo(root());
  group_->reportGaps();
  // fill() may have closed the layer, because there is nothing to show.
  if (isRunning() && !isClosing()) stepInTheWay(isInTheWay());
}

void LayoutLayer::destroy() {
  if (beginClosing()) removeFromParent();
}

bool LayoutLayer::beginClosing() {
  if (isClosing()) return false;
  stepInTheWay(false);
  stopAllNodeTouch(this);
  retire();
  // retire() stops only handlers, but these callbacks are called through their base classes.
  if (auto* sink = dynamic_cast<CLobbyDataSink*>(this)) sink->stopListening();
  if (auto* web = dynamic_cast<WebclientCallback*>(this)) QXHttpClient::share()->AsyncGCGameLayerDestory(web);
  if (auto* service = dynamic_cast<TcpCallback*>(this)) LobbySocketSink::share()->removeRcvLayer(service);
  return true;
}

// A closed page gets no callbacks from bursts of coins any more.
void LayoutLayer::leave() {
  Layer::leave();
  stepInTheWay(false);
  GameScoreProxy::share()->stopCallback(this);
}

void LayoutLayer::stepInTheWay(bool steps) {
  constexpr float kSeen = 0.3f;  // s
  if (std::exchange(standsInTheWay_, steps) == steps) return;
  inTheWay_ += steps ? 1 : -1;
  // A tap isn't meant for a layer that the player hasn't seen yet. Nor is a quick series of taps on a closed
  // layer meant for what lay below it.
  Touches::endQuickTaps(steps ? kSeen : 0);
  if (steps) TextInput::close();  // a phone's keyboard would cover what has come
}

void LayoutLayer::fadeIn(Node* node, float seconds) {
  for (const auto& child : node->children()) {
    fadeIn(child.get(), seconds);  // first: a menu item passes its opacity on to its pictures
    if (!child->hasColor()) continue;
    uint8_t opacity = child->opacity();
    child->setOpacity(0);
    child->run(fadeTo(seconds, opacity));
  }
}

void LayoutLayer::fadeOut(Node* node, float seconds) {
  for (const auto& child : node->children()) {
    if (child->hasColor() && child->opacity() != 0) child->run(engine::fadeOut(seconds));
    fadeOut(child.get(), seconds);
  }
}

void LayoutLayer::stopAllNodeTouch(Node* node) {
  if (auto* layer = dynamic_cast<Layer*>(node)) layer->setTouchEnabled(false);
  if (auto* widget = dynamic_cast<Widget*>(node)) widget->setTouchable(false);
  for (const auto& child : node->children()) stopAllNodeTouch(child.get());
}
