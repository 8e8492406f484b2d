#pragma once

#include <cairo.h>

#include <memory>
#include <string>

// A picture in memory, and the pen that draws on it. Both are freed with the object.
class Surface {
 public:
  Surface(int width, int height);
  static Surface load(const std::string& file);  // of size 0 when it can't be read

  int width() const { return cairo_image_surface_get_width(surface_.get()); }
  int height() const { return cairo_image_surface_get_height(surface_.get()); }
  cairo_t* pen() const { return pen_.get(); }
  cairo_surface_t* get() const { return surface_.get(); }
  // Rows from the top; blue, green, red, alpha; colours multiplied by the alpha.
  unsigned char* row(int y) const;
  void finish() const { cairo_surface_flush(surface_.get()); }        // before row() reads
  void changed() const { cairo_surface_mark_dirty(surface_.get()); }  // after row() wrote
  void paintOn(cairo_t* other, double scale) const;
  bool save(const std::string& file) const;

 private:
  explicit Surface(cairo_surface_t* surface);

  std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> surface_;
  std::unique_ptr<cairo_t, void (*)(cairo_t*)> pen_;
};
