#pragma once

#include <deque>
#include <string>

// The pictures and movements that a stage's fish and seas need, as the download server names them.
namespace StageFiles {

// Those that the game has not got.
std::deque<std::string> missing(int stage);
bool checkTollResource(int stage);  // whether there are any

}  // namespace StageFiles
