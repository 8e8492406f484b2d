#pragma once

#include <string>
#include <string_view>

// Stored texts are kept in Base64, so that any byte survives.

std::string base64_encode(std::string_view data);
// Malformed text is decoded up to the fault.
std::string base64_decode(std::string_view text);

// The same two, in place.
void SaveData(std::string& text);
void ParseData(std::string& text);
