#pragma once

#include <string>
#include <utility>
#include <vector>

namespace engine {

// A value from a property list (".plist"): a text, a list, or a dictionary of values. Numbers, dates and yes
// or no are texts too ("12", "true").
class PropertyList {
 public:
  enum class Kind { Nothing, Text, List, Dictionary };

  // Nothing, and one log line per name, when the file is missing or broken.
  static PropertyList read(const std::string& file);

  Kind kind() const { return kind_; }
  bool isNothing() const { return kind_ == Kind::Nothing; }
  const std::string& text() const { return text_; }
  const std::vector<PropertyList>& list() const { return values_; }  // a dictionary's values, too
  const std::vector<std::string>& keys() const { return keys_; }     // in the order of list()
  // The value of that key, or nothing.
  const PropertyList& operator[](const std::string& key) const;

  // The texts of a list, in order.
  std::vector<std::string> texts() const;

 private:
  friend struct PropertyListReader;

  Kind kind_ = Kind::Nothing;
  std::string text_;
  std::vector<std::string> keys_;
  std::vector<PropertyList> values_;
};

}  // namespace engine
