#include "engine/gallery/GalleryWidgets.h"

#include "TestFolders.h"
#include "engine/files/Files.h"
#include "engine/ui/Widgets.h"

using namespace engine;

Widget* galleryWidgets(const std::string& folder) {
  for (const char* file : {"Widgets.json", "Crab.ExportJson"}) {
    Files::write(folder + file, Files::read(std::string(SOURCE_FOLDER "/tests/engine/gallery/") + file));
  }
  Widget* root = Layouts::load("Widgets.json");
  if (root) root->find<CheckBox>("Box_1")->setSelected(true);
  return root;
}
