#pragma once

#include <curl/curl.h>

#include <memory>
#include <string>

namespace engine {

// A libcurl handle with the settings that all transfers share. Null when there is no memory for one.
using Transfer = std::unique_ptr<CURL, void (*)(CURL*)>;
Transfer transferFrom(const std::string& url);

}  // namespace engine
