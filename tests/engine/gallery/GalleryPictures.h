#pragma once

#include <string>

// Paints the pictures that the gallery shows into a folder: frames and buttons, a disc, digits, and a sheet
// with three pictures of a swimming fish, one of them stored turned.
void paintGalleryPictures(const std::string& folder);
