#include "engine/files/PropertyList.h"

#include <algorithm>
#include <pugixml.hpp>
#include <string_view>

#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {

// Turns the elements of the file into values.
struct PropertyListReader {
  // Deeper than any list that somebody wrote; a broken file must not exhaust the stack.
  static constexpr int kDeepest = 32;

  static PropertyList value(const pugi::xml_node& element, int depth) {
    std::string_view name = element.name();
    PropertyList result;
    if (depth > kDeepest || name.empty()) return result;
    if (name == "dict" || name == "array") {
      result.kind_ = name == "dict" ? PropertyList::Kind::Dictionary : PropertyList::Kind::List;
      fill(result, element, depth);
    } else {
      result.kind_ = PropertyList::Kind::Text;
      result.text_ = name == "true" || name == "false" ? element.name() : element.text().get();
    }
    return result;
  }

  // In a dictionary each value follows its key; a key without a value counts for nothing.
  static void fill(PropertyList& result, const pugi::xml_node& element, int depth) {
    bool named = result.kind_ == PropertyList::Kind::Dictionary;
    const char* key = nullptr;
    for (pugi::xml_node child : element.children()) {
      if (named && std::string_view(child.name()) == "key") {
        key = child.text().get();
      } else if (!named || key) {
        if (named) result.keys_.push_back(key);
        result.values_.push_back(value(child, depth + 1));
        key = nullptr;
      }
    }
  }
};

PropertyList PropertyList::read(const std::string& file) {
  std::string bytes = Files::read(file);
  pugi::xml_document document;
  pugi::xml_parse_result parsed = document.load_buffer(bytes.data(), bytes.size());
  PropertyList result;
  if (parsed) result = PropertyListReader::value(document.child("plist").first_child(), 0);
  if (result.isNothing() && Log::firstTime("list " + file))
    Log::error("%s property list %s", bytes.empty() ? "No" : "Broken", file.c_str());
  return result;
}

const PropertyList& PropertyList::operator[](const std::string& key) const {
  static const PropertyList nothing;
  auto found = std::find(keys_.begin(), keys_.end(), key);
  return found == keys_.end() ? nothing : values_[found - keys_.begin()];
}

std::vector<std::string> PropertyList::texts() const {
  std::vector<std::string> result;
  for (const PropertyList& value : values_)
    if (value.kind_ == Kind::Text) result.push_back(value.text_);
  return result;
}

}  // namespace engine
