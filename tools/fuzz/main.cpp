// Called by libFuzzer with random bytes. The first one chooses what gets the rest: one of the game's readers,
// or the game server, as a series of requests from the screens.

#include <cstring>
#include <filesystem>

#include "StandIn.h"
#include "engine/base/Random.h"
#include "server/CLobbyDataSink.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "support/Readers.h"
#include "support/TemporaryFolder.h"

namespace {

constexpr int kStepsBetween = 4;
constexpr int kTrack = 1001;

void start() {
  static TemporaryFolder player;
  engine::Files::setRoot(std::filesystem::canonical("/proc/self/exe").parent_path());
  engine::Files::setWritablePath(player.path());
  engine::Files::setSearchPaths(
      {player.path(), "lumaroke", "lumaroke/conf", "lumaroke/TrackEdit", "lumaroke/toll"});
  StandIn::startGame();
}

// Entering a room takes longer than all that is asked there, so it stays open until a reader changes its
// tables.
StandIn* openRoom = nullptr;

void closeRoom() {
  delete openRoom;
  openRoom = nullptr;
}

// The sea as it always begins, with a fish of every kind: their ids are 256 and up.
void startSea() {
  engine::Random::seed(1);
  auto* server = FishSpace::FishesManageServer::share(true);
  server->ShowStartNextTollGateID(1, 0, 0, 0, 1, true);
  for (int kind = FishSpace::FishBase::kOrdinary; kind < FishSpace::FishTask::kKinds; ++kind) {
    server->CreateSingleTrackFish(5, true, kind, server->AddNowTollGateFishMaxID(), kTrack, 0, 0, 0, 0);
  }
  FishSpace::FishTask::share()->createTaskFish(FishSpace::FishTask::kBigThree);
  FishSpace::FishTask::share()->createTaskFish(FishSpace::FishTask::kBigFour);
}

// Each request: lobby or game, id, size of the record, the record.
void sendRequests(const std::string& bytes) {
  if (!openRoom) {
    openRoom = new StandIn;
    openRoom->enterRoom(1);
  }
  startSea();
  auto* server = FishSpace::FishesManageServer::share(true);
  for (size_t next = 0; next + 4 <= bytes.size();) {
    bool lobby = bytes[next] & 1;
    uint16_t id;
    std::memcpy(&id, bytes.data() + next + 1, sizeof id);
    size_t size = std::min<size_t>(static_cast<uint8_t>(bytes[next + 3]), bytes.size() - next - 4);
    // A copy of its own, so that the sanitizer notices a read past its end.
    std::vector<char> record(bytes.begin() + next + 4, bytes.begin() + next + 4 + size);
    next += 4 + size;
    if (lobby) {
      server->OnLobbyNetMessage(id, record.data(), static_cast<uint16_t>(size), kOwnChair);
    } else {
      server->OnGameNetMessage(id, record.data(), static_cast<uint16_t>(size), kOwnChair);
    }
    for (int i = 0; i < kStepsBetween; ++i) openRoom->step();
  }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static const bool started = (start(), true);
  if (!started || size == 0) return 0;
  std::string bytes(reinterpret_cast<const char*>(data) + 1, size - 1);
  const std::vector<Reader>& readers = allReaders();
  size_t chosen = data[0] % (readers.size() + 1);
  if (chosen < readers.size()) {
    closeRoom();
    readers[chosen].read(bytes);
  } else {
    sendRequests(bytes);
  }
  return 0;
}
