#pragma once

#include <atomic>

// How often the program has asked for memory so far.
extern std::atomic<long> allocations;
