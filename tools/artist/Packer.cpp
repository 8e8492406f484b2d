#include "Packer.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

// The upper edge of what lies on the sheet so far, from left to right.
struct Step {
  int x;
  int y;
  int width;
};

class Skyline {
 public:
  explicit Skyline(int width) : steps_{{0, 0, width}}, width_(width) {}

  // The lowest place for the box, and of those the leftmost.
  bool place(int width, int height, int& x, int& y) {
    int best = -1;
    for (size_t i = 0; i < steps_.size(); ++i) {
      int top = topOver(i, width);
      if (top >= 0 && (best < 0 || top < y)) {
        best = static_cast<int>(i);
        x = steps_[i].x;
        y = top;
      }
    }
    if (best < 0) return false;
    cover({x, y + height, width}, best);
    return true;
  }

 private:
  int topOver(size_t first, int width) const {
    if (steps_[first].x + width > width_) return -1;
    int top = 0;
    for (size_t i = first; width > 0; ++i) {
      top = std::max(top, steps_[i].y);
      width -= steps_[i].width;
    }
    return top;
  }

  void cover(Step step, int at) {
    steps_.insert(steps_.begin() + at, step);
    size_t next = at + 1;
    int end = step.x + step.width;
    while (next < steps_.size() && steps_[next].x < end) {
      int hidden = std::min(steps_[next].width, end - steps_[next].x);
      steps_[next].x += hidden;
      steps_[next].width -= hidden;
      if (steps_[next].width > 0) break;
      steps_.erase(steps_.begin() + static_cast<long>(next));
    }
  }

  std::vector<Step> steps_;
  int width_;
};

}  // namespace

SheetSize pack(std::vector<Box>& boxes, int gap, SheetSize largest) {
  std::vector<size_t> order(boxes.size());
  std::iota(order.begin(), order.end(), 0);
  std::stable_sort(order.begin(), order.end(),
                   [&](size_t a, size_t b) { return boxes[a].height > boxes[b].height; });
  double area = 0;
  int widest = 1;
  for (const Box& box : boxes) {
    area += static_cast<double>(box.width + gap) * (box.height + gap);
    widest = std::max(widest, box.width + 2 * gap);
  }
  SheetSize best;
  std::vector<Box> bestBoxes;
  for (double stretch : {0.8, 0.9, 1.0, 1.1, 1.25, 1.5, 2.0, 3.0, 5.0}) {
    int width =
        std::min(largest.width, std::max(widest, static_cast<int>(std::sqrt(area) * stretch) + 2 * gap));
    Skyline skyline(width - gap);
    int height = gap;
    std::vector<Box> placed = boxes;
    bool fits = true;
    for (size_t i : order) {
      Box& box = placed[i];
      fits = fits && skyline.place(box.width + gap, box.height + gap, box.x, box.y);
      box.x += gap;
      box.y += gap;
      height = std::max(height, box.y + box.height + gap);
    }
    if (!fits || height > largest.height) continue;
    if (best.width == 0 || width * height < best.width * best.height) {
      best = {width, height};
      bestBoxes = placed;
    }
  }
  if (best.width > 0) boxes = bestBoxes;
  return best;
}
