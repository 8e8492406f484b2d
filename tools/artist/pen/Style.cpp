#include "Style.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <map>

namespace style {

namespace {

// The pen keeps the pattern as long as it paints with it.
void useOnce(cairo_t* pen, cairo_pattern_t* pattern, std::initializer_list<Stop> stops) {
  for (const auto& [at, tone] : stops) {
    cairo_pattern_add_color_stop_rgba(pattern, at, tone.red, tone.green, tone.blue, tone.alpha);
  }
  cairo_set_source(pen, pattern);
  cairo_pattern_destroy(pattern);
}

}  // namespace

const Tone kLine = {0.04, 0.13, 0.27, 1};

Tone Tone::mixed(const Tone& other, double share) const {
  auto between = [share](double from, double to) { return from + (to - from) * share; };
  return {between(red, other.red), between(green, other.green), between(blue, other.blue),
          between(alpha, other.alpha)};
}

Tone Tone::lighter(double share) const {
  return mixed(Tone{1, 1, 1, alpha}, share);
}

Tone Tone::darker(double share) const {
  // Mixing blue into a warm colour would make it muddy, so warm colours darken towards red.
  return mixed(red > blue ? Tone{red * 0.7, green * 0.35, blue * 0.3, alpha} : kLine.with(alpha), share);
}

Tone tone(const std::string& name) {
  static const std::map<std::string, const char*> kPalette = {// Calm blues lie behind everything.
                                                              {"abyss", "#0a2145"},
                                                              {"deep", "#0f3d74"},
                                                              {"sea", "#1668a8"},
                                                              {"lagoon", "#2aa3cf"},
                                                              {"shallow", "#7fdcec"},
                                                              {"foam", "#eafcff"},
                                                              // Warm gold is what pays.
                                                              {"gold", "#ffc02e"},
                                                              {"honey", "#f08c12"},
                                                              {"cream", "#fff1c4"},
                                                              // Life, and what wants to be pressed.
                                                              {"coral", "#ff6b5c"},
                                                              {"rose", "#ff8fb0"},
                                                              {"kelp", "#3fb96f"},
                                                              {"lime", "#a5dc4a"},
                                                              {"violet", "#8a62d8"},
                                                              {"sand", "#f0d9a5"},
                                                              {"wood", "#a8693a"},
                                                              {"steel", "#8fa6bb"},
                                                              {"white", "#ffffff"},
                                                              {"ink", "#0a2145"}};
  auto known = kPalette.find(name);
  const char* digits = known == kPalette.end() ? name.c_str() : known->second;
  unsigned value = 0;
  if (digits[0] != '#' || std::sscanf(digits + 1, "%6x", &value) != 1) {
    std::fprintf(stderr, "no colour: %s\n", name.c_str());
    std::exit(1);
  }
  return {(value >> 16) / 255.0, (value >> 8 & 255) / 255.0, (value & 255) / 255.0, 1};
}

void use(cairo_t* pen, const Tone& tone) {
  cairo_set_source_rgba(pen, tone.red, tone.green, tone.blue, tone.alpha);
}

void useLinear(cairo_t* pen, double fromX, double fromY, double toX, double toY,
               std::initializer_list<Stop> stops) {
  useOnce(pen, cairo_pattern_create_linear(fromX, fromY, toX, toY), stops);
}

void useRadial(cairo_t* pen, double x, double y, double inner, double outer,
               std::initializer_list<Stop> stops) {
  useOnce(pen, cairo_pattern_create_radial(x, y, inner, x, y, outer), stops);
}

void roundedBox(cairo_t* pen, double x, double y, double width, double height, double radius) {
  constexpr double kQuarter = 1.5707963267948966;
  radius = std::min({radius, width / 2, height / 2});
  cairo_new_sub_path(pen);
  cairo_arc(pen, x + width - radius, y + radius, radius, -kQuarter, 0);
  cairo_arc(pen, x + width - radius, y + height - radius, radius, 0, kQuarter);
  cairo_arc(pen, x + radius, y + height - radius, radius, kQuarter, 2 * kQuarter);
  cairo_arc(pen, x + radius, y + radius, radius, 2 * kQuarter, 3 * kQuarter);
  cairo_close_path(pen);
}

void fillFlat(cairo_t* pen, const Tone& tone) {
  use(pen, tone);
  cairo_fill_preserve(pen);
}

void fillLit(cairo_t* pen, const Tone& tone) {
  double left, top, right, bottom;
  cairo_path_extents(pen, &left, &top, &right, &bottom);
  useLinear(pen, 0, top, 0, bottom, {{0, tone.lighter(0.38)}, {0.45, tone}, {1, tone.darker(0.32)}});
  cairo_fill_preserve(pen);
}

void outline(cairo_t* pen, double width, const Tone& tone) {
  cairo_set_line_width(pen, width);
  cairo_set_line_join(pen, CAIRO_LINE_JOIN_ROUND);
  use(pen, tone);
  cairo_stroke_preserve(pen);
}

void shine(cairo_t* pen, double opacity) {
  double left, top, right, bottom;
  cairo_path_extents(pen, &left, &top, &right, &bottom);
  cairo_path_t* path = cairo_copy_path(pen);
  cairo_save(pen);
  cairo_clip(pen);
  useLinear(pen, 0, top, 0, top + (bottom - top) * 0.5, {{0, {1, 1, 1, opacity}}, {1, {1, 1, 1, 0}}});
  cairo_paint(pen);
  cairo_restore(pen);
  cairo_new_path(pen);
  cairo_append_path(pen, path);
  cairo_path_destroy(path);
}

void shadow(cairo_t* pen, double distance, double blur, double opacity) {
  // Many thin strokes over each other: softer towards the outside.
  constexpr int kLayers = 6;
  cairo_path_t* path = cairo_copy_path(pen);
  cairo_save(pen);
  cairo_translate(pen, 0, distance);
  for (int layer = kLayers; layer >= 0; --layer) {
    cairo_new_path(pen);
    cairo_append_path(pen, path);
    use(pen, kLine.with(opacity / (kLayers + 1)));
    cairo_set_line_join(pen, CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_width(pen, 2 * blur * layer / kLayers);
    if (layer > 0) cairo_stroke_preserve(pen);
    cairo_fill(pen);
  }
  cairo_restore(pen);
  cairo_new_path(pen);
  cairo_append_path(pen, path);
  cairo_path_destroy(path);
}

}  // namespace style
