#include "net/service/GameService.h"

#include <poll.h>
#include <sys/eventfd.h>
#include <unistd.h>

#include <algorithm>
#include <cctype>
#include <cstring>
#include <random>
#include <vector>

#include "core/config/Settings.h"
#include "core/texts/ECFile.h"
#include "core/texts/TextTools.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"
#include "net/service/GiftMessages.h"
#include "net/service/LobbySocketSink.h"

namespace {

constexpr Socket::Time kSendPatience{0};  // a client that doesn't read is dropped, or all others would wait
constexpr size_t kMostClients = 256;
constexpr long kMostOpenCodes = 5000;

template <class Record>
std::string bytesOf(const Record& record) {
  return {reinterpret_cast<const char*>(&record), sizeof record};
}

// 12 letters and digits that can't be taken for one another.
std::string newCode() {
  constexpr std::string_view kSigns = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
  std::random_device random;
  std::string code;
  for (int i = 0; i < 12; ++i) code += kSigns[random() % kSigns.size()];
  return code;
}

// Ignores case, since a phone's keyboard chooses capitals by itself.
bool isSameCode(std::string_view code, std::string_view written) {
  return std::equal(code.begin(), code.end(), written.begin(), written.end(),
                    [](unsigned char a, unsigned char b) { return std::toupper(a) == std::toupper(b); });
}

}  // namespace

void GameService::standIn() {
  if (!Settings::text("tcp.host").empty()) return;
  static auto* service = new GameService(engine::Files::writablePath() + "GiftCodes.txt");
  service->isInGame_ = true;
  // No other program on the machine can order gift cards from it.
  if (service->start(Socket::listenToOwn())) Settings::set("tcp.host", service->listening_.ownHost());
}

bool GameService::start(uint16_t port, bool everybody) {
  stop();
  return start(Socket::listen(port, everybody));
}

bool GameService::start(Socket listening) {
  listening_ = std::move(listening);
  if (!listening_.isOpen()) return false;
  wake_ = eventfd(0, EFD_CLOEXEC);
  thread_ = std::thread([this] { run(); });
  return true;
}

void GameService::stop() {
  if (!thread_.joinable()) return;
  eventfd_write(wake_, 1);
  thread_.join();
  close(wake_);
  listening_ = {};
}

void GameService::run() {
  std::vector<Client> clients;
  while (true) {
    std::vector<pollfd> wanted{{wake_, POLLIN, 0}, {listening_.handle(), POLLIN, 0}};
    for (const Client& client : clients) wanted.push_back({client.socket.handle(), POLLIN, 0});
    poll(wanted.data(), wanted.size(), -1);
    if (wanted[0].revents != 0) return;
    for (size_t i = clients.size(); i-- > 0;) {
      if (wanted[i + 2].revents != 0 && !serve(clients[i]))
        clients.erase(clients.begin() + static_cast<long>(i));
    }
    if (wanted[1].revents == 0) continue;
    if (clients.size() == kMostClients) clients.erase(clients.begin());
    if (Socket socket = listening_.accept(); socket.isOpen()) clients.push_back({std::move(socket)});
  }
}

// False when the connection has ended.
bool GameService::serve(Client& client) {
  std::string bytes;
  if (!client.socket.receive(bytes)) return false;
  client.codec.receive(bytes);
  Packet request;
  PacketCodec::Next next;
  while ((next = client.codec.next(request)) == PacketCodec::kPacket) {
    if (request.command.main != LobbySocketSink::kMobile) continue;
    Packet answer = answerTo(request);
    if (answer.payload.empty()) continue;
    if (!send(client.socket, client.codec.encode(answer.command, answer.payload))) return false;
  }
  return next != PacketCodec::kBroken;
}

bool GameService::send(const Socket& socket, const std::string& bytes) {
  return socket.send(bytes, kSendPatience);
}

// Returns a packet without a payload when there is nothing to answer.
Packet GameService::answerTo(const Packet& request) {
  switch (request.command.sub) {
    case LobbySocketSink::kNetTime:
      return {request.command, bytesOf(static_cast<uint32_t>(engine::Clock::now().seconds))};
    case LobbySocketSink::kGiftCode:
      return {request.command, redeem(request.payload)};
    case LobbySocketSink::kGiftCards:
      return {{LobbySocketSink::kMobile, kGiftCardsAnswer}, makeCards(request.payload)};
    default:
      return {};
  }
}

std::string GameService::redeem(const std::string& payload) {
  std::string wanted = payload.substr(0, payload.find('\0'));
  GiftCodeAnswer answer;
  std::string left;
  bool found = false;
  ECFile lines = ECFile(engine::Files::read(codesFile_));
  std::string_view line;
  while (lines.GetFileLine(line)) {
    std::vector<std::string_view> fields = split(line, ' ');
    if (!found && fields.size() == 3 && isSameCode(fields[0], wanted)) {
      found = true;
      answer.gold = numberAt(fields[1]);
      answer.gems = numberAt(fields[2]);
    } else {
      left += std::string(line) + '\n';
    }
  }
  if (found && crossOut(left)) return bytesOf(answer);
  return bytesOf(GiftCodeAnswer{.refused = 1});
}

// A code that can't be crossed out isn't granted, or it could be used for ever. Inside the game, the list
// without the code is saved together with the gold that it brings: if the game is killed before, the code is
// still valid.
bool GameService::crossOut(const std::string& left) {
  if (!isInGame_) return engine::Files::write(codesFile_, left);
  engine::Files::writeLater(codesFile_, [left] { return left; });
  return true;
}

std::string GameService::makeCards(const std::string& payload) {
  GiftCardsRequest request;
  if (payload.size() < sizeof request) return {};
  std::memcpy(&request, payload.data(), sizeof request);
  std::string open = engine::Files::read(codesFile_);
  bool refused = request.gold < 0 || request.gems < 0 || request.count < 0 ||
                 request.count > kMostGiftCards ||
                 std::count(open.begin(), open.end(), '\n') + request.count > kMostOpenCodes;
  if (refused) return bytesOf(int32_t{0});
  int32_t count = request.count;
  std::string codes;
  std::string lines;
  for (int i = 0; i < count; ++i) {
    std::string code = newCode();
    lines += code + ' ' + std::to_string(request.gold) + ' ' + std::to_string(request.gems) + '\n';
    code.resize(kGiftCodeSize);
    codes += code;
  }
  if (!engine::Files::append(codesFile_, lines)) count = 0;
  return bytesOf(count) + (count > 0 ? codes : "");
}
