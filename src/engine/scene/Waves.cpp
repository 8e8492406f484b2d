#include "engine/scene/Waves.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>
#include <vector>

#include "engine/action/Action.h"
#include "engine/draw/Painter.h"
#include "engine/scene/Lens.h"
#include "engine/scene/Node.h"

namespace engine {
namespace {

constexpr int kMostCells = 64;       // along a side
constexpr float kEyeDistance = 550;  // points in front of the screen's middle
constexpr float kPhase = 0.01f;      // radians by which the wave is ahead, for each point to the right and up

class Water : public Lens {
 public:
  Water(int columns, int rows, float height)
      : columns_(std::clamp(columns, 1, kMostCells)),
        rows_(std::clamp(rows, 1, kMostCells)),
        height_(height) {}

  void setTurn(float turn) { turn_ = turn; }

  void show(Node& node, Painter& painter, const Affine& parent) override {
    painter.pushSheet();
    node.visit(painter, parent);
    Texture* still = painter.popSheet();
    mesh_.clear();
    for (int row = 0; row < rows_; ++row) {
      for (int column = 0; column < columns_; ++column) {
        for (auto [x, y] : {std::pair{0, 0}, {1, 0}, {1, 1}, {0, 0}, {1, 1}, {0, 1}})
          mesh_.push_back(corner(column + x, row + y));
      }
    }
    painter.triangles(still, mesh_);
    painter.giveBack(still);
  }

 private:
  // A corner of the grid, as an eye in front of the screen's middle sees it.
  Vertex corner(int column, int row) const {
    Vec2 share = {static_cast<float>(column) / columns_, static_cast<float>(row) / rows_};
    Vec2 point = {share.x * kDesignWidth, share.y * kDesignHeight};
    float rise = std::sin(turn_ + (point.x + point.y) * kPhase) * height_;
    // What fills the screen must not come away from its edges.
    bool isEdge = column == 0 || row == 0 || column == columns_ || row == rows_;
    if (isEdge) rise = std::max(rise, 0.0f);
    Vec2 middle = {kDesignWidth / 2, kDesignHeight / 2};
    Vec2 seen = middle + (point - middle) * (kEyeDistance / (kEyeDistance - rise));
    return {seen, {share.x, 1 - share.y}, {}, 255};
  }

  int columns_;
  int rows_;
  float height_;
  float turn_ = 0;  // where in its rise and fall the water is, in radians
  std::vector<Vertex> mesh_;
};

class Waves : public TimedAction {
 public:
  Waves(float seconds, int columns, int rows, int count, float height)
      : TimedAction(seconds), water_(new Water(columns, rows, height)), count_(count) {}

  void start(Node* node) override {
    TimedAction::start(node);
    node->setLens(water_.get());
  }

  void stop() override {
    giveBack();
    TimedAction::stop();
  }

  void update(float progress) override {
    water_->setTurn(2 * std::numbers::pi_v<float> * progress * count_);
    if (progress >= 1) giveBack();
  }

 private:
  // Takes the water off the node, unless other waves have begun there meanwhile.
  void giveBack() {
    if (node() && node()->lens() == water_.get()) node()->setLens(nullptr);
  }

  Ref<Water> water_;
  int count_;
};

}  // namespace

Action* waves(float seconds, int columns, int rows, int count, float height) {
  return new Waves(seconds, columns, rows, count, height);
}

}  // namespace engine
