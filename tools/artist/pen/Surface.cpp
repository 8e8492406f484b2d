#include "Surface.h"

Surface::Surface(int width, int height)
    : Surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)) {}

Surface::Surface(cairo_surface_t* surface)
    : surface_(surface, cairo_surface_destroy), pen_(cairo_create(surface), cairo_destroy) {}

Surface Surface::load(const std::string& file) {
  return Surface(cairo_image_surface_create_from_png(file.c_str()));
}

unsigned char* Surface::row(int y) const {
  return cairo_image_surface_get_data(surface_.get()) + y * cairo_image_surface_get_stride(surface_.get());
}

void Surface::paintOn(cairo_t* other, double scale) const {
  cairo_save(other);
  cairo_scale(other, scale, scale);
  cairo_set_source_surface(other, get(), 0, 0);
  cairo_paint(other);
  cairo_restore(other);
}

bool Surface::save(const std::string& file) const {
  return cairo_surface_write_to_png(surface_.get(), file.c_str()) == CAIRO_STATUS_SUCCESS;
}
