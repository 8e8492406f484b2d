#include "Water.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <vector>

#include "Outline.h"

namespace {

struct Mesh {
  double x;
  double y;
};

// The middles of the meshes, in tiles. Each circles about its place.
std::vector<Mesh> meshesAt(int cells, double phase) {
  std::minstd_rand dice(11);
  auto share = [&] { return dice() % 1000 / 999.0; };
  std::vector<Mesh> meshes;
  for (int row = 0; row < cells; ++row) {
    for (int column = 0; column < cells; ++column) {
      double x = (column + 0.06 + 0.88 * share()) / cells;
      double y = (row + 0.06 + 0.88 * share()) / cells;
      double angle = kTurn * (phase + share());
      double reach = (0.14 + 0.16 * share()) / cells;
      if (share() < 0.5) angle = -angle;
      meshes.push_back({x + reach * std::cos(angle), y + reach * std::sin(angle)});
    }
  }
  return meshes;
}

double around(double distance) {  // the short way on a tile that repeats
  distance = std::abs(distance);
  distance -= std::floor(distance);
  return std::min(distance, 1 - distance);
}

}  // namespace

Surface lightNet(int side, int cells, double phase, double sharpness) {
  Surface tile(side, side);
  std::vector<Mesh> meshes = meshesAt(cells, phase);
  for (int y = 0; y < side; ++y) {
    for (int x = 0; x < side; ++x) {
      // Slow waves bend the lines.
      double u = (x + 0.5) / side;
      double v = (y + 0.5) / side;
      double bentU = u + 0.1 / cells * std::sin(kTurn * (v * cells + phase));
      double bentV = v + 0.1 / cells * std::sin(kTurn * (u * cells - phase));
      double first = 9;
      double second = 9;
      for (const Mesh& mesh : meshes) {
        double across = around(bentU - mesh.x);
        double down = around(bentV - mesh.y);
        double distance = std::sqrt(across * across + down * down) * cells;
        if (distance < first) {
          second = first;
          first = distance;
        } else if (distance < second) {
          second = distance;
        }
      }
      // Bright where two meshes meet, brighter where three do.
      double light =
          std::exp(-(second - first) * 9 * sharpness) * (0.35 + 0.65 * std::min(1.0, first * first * 1.6));
      unsigned char* pixel = tile.row(y) + 4 * x;
      for (int c = 0; c < 4; ++c) pixel[c] = static_cast<unsigned char>(std::clamp(light, 0.0, 1.0) * 255);
    }
  }
  tile.changed();
  return tile;
}
