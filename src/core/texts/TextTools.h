#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Small operations on texts that come from files.

// Without tabs, line ends and blanks at the beginning, at the end, or at both.
std::string_view ltrim(std::string_view text);
std::string_view rtrim(std::string_view text);
std::string_view trimmed(std::string_view text);

std::string NumberToChar(int64_t number);
// With commas, so that it is easy to read: "1,500,000".
std::string grouped(int64_t number);
// Returns whether the text begins with a number that fits.
bool CharToNumber(std::string_view text, int64_t& number);

// The number at the start of the text, 0 when there is none; one that is too large becomes the largest.
int32_t numberAt(std::string_view text);
int64_t longNumberAt(std::string_view text);

// "a|b|c" -> a, b, c. An empty text has one empty field.
std::vector<std::string_view> split(std::string_view text, char separator);

// The upper-case digit for 0 to 15.
char hex2str(uint8_t digit);
// Two digits for each byte.
std::string CharToHex(std::string_view bytes);
// Reads the bytes up to the first fault; false when there is one.
bool HexStringToCharArray(std::string_view digits, std::string& bytes);

// For a part of a web address: all but letters, digits, "-", "_" and "." becomes "%20" and the like.
std::string percentEncoded(std::string_view text);
