#pragma once

// For scripts: what nothing in the game opens yet, among the service dialogs, and what it needs to be told.
namespace ServiceWords {

void registerAll();

}  // namespace ServiceWords
