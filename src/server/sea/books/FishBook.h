#pragma once

#include <iterator>
#include <map>
#include <utility>

#include "core/config/ReadIniHelper.h"
#include "engine/base/Random.h"

// The books of fish data: tracks, scripts, line-ups and swatches, each under its number.
namespace FishSpace {

// The entry of that number, or null.
template <class Entry>
const Entry* findEntry(const std::map<int, Entry>& book, int id) {
  auto found = book.find(id);
  return found == book.end() ? nullptr : &found->second;
}

// The number of a random entry; 0 when there is none.
template <class Entry>
int randomEntry(const std::map<int, Entry>& book) {
  return book.empty() ? 0 : std::next(book.begin(), engine::Random::below(book.size()))->first;
}

// Reads the files that a list names, and adds those that `parse` accepts; the first of several with the same
// number stays.
template <class Entry, class Parse>
void loadBook(const char* listName, std::map<int, Entry>& book, Parse parse) {
  ReadIniHelper files;
  files.ReadDirectFile(listName);
  while (files.GetNextFileBuffer()) {
    Entry entry;
    if (parse(files, entry)) book.emplace(files.GetFileID(), std::move(entry));
  }
}

}  // namespace FishSpace
