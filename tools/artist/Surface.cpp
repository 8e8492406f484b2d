#include "Surface.h"

Surface::Surface(int width, int height)
    : surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy),
      pen_(cairo_create(surface_.get()), cairo_destroy) {}

unsigned char* Surface::row(int y) const {
  return cairo_image_surface_get_data(surface_.get()) + y * cairo_image_surface_get_stride(surface_.get());
}

bool Surface::save(const std::string& file) const {
  return cairo_surface_write_to_png(surface_.get(), file.c_str()) == CAIRO_STATUS_SUCCESS;
}
