#include "Request.h"

#include <cstdio>
#include <cstdlib>

double Request::number(const std::string& key, double missing) const {
  auto entry = values.find(key);
  if (entry == values.end()) return missing;
  char* end = nullptr;
  double value = std::strtod(entry->second.c_str(), &end);
  if (entry->second.empty() || *end != '\0') refuse(*this, key + " is no number: " + entry->second);
  return value;
}

std::string Request::text(const std::string& key, const std::string& missing) const {
  auto entry = values.find(key);
  return entry == values.end() ? missing : entry->second;
}

void refuse(const Request& request, const std::string& why) {
  std::fprintf(stderr, "%s: %s: %s\n", request.where.c_str(), request.name.c_str(), why.c_str());
  std::exit(1);
}
