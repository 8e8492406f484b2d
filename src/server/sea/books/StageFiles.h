#pragma once

#include <deque>
#include <string>

// The pictures and movements that a stage's fish and seas need, as the download server names them.
namespace StageFiles {

// The files that the game doesn't have yet.
std::deque<std::string> missing(int stage);
bool checkTollResource(int stage);  // whether any are missing

}  // namespace StageFiles
