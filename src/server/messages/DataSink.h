#pragma once

#include <cstdint>

struct ChangeScore;

// The screen of a room as the game server sees it: it gets the server's answers and the seats' new scores.
// Answers arrive before the request that caused them returns.
class DataSink {
 public:
  DataSink() = default;
  DataSink(const DataSink&) = delete;
  DataSink& operator=(const DataSink&) = delete;
  // The server forgets a sink that is destroyed.
  virtual ~DataSink();

  virtual void onDataEvent(uint16_t id, const void* data, uint16_t size) = 0;
  virtual void onScoreEvent(ChangeScore* change) = 0;
};
