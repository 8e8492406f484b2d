#include "net/service/Socket.h"

#include <fcntl.h>
#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <cerrno>
#include <cstddef>
#include <memory>

namespace {

constexpr int kWaiting = 16;    // callers that can wait to be accepted
constexpr char kOwnMark = '@';  // the first character of ownHost()

// The address of a socket without a file: a name that begins with a zero byte, and that the system knows as
// long as somebody listens.
struct OwnPlace {
  sockaddr_un address{};
  socklen_t size = sizeof address;

  explicit OwnPlace(std::string_view name = {}) {
    address.sun_family = AF_UNIX;
    name = name.substr(0, sizeof address.sun_path - 1);
    name.copy(address.sun_path + 1, name.size());
    if (!name.empty()) size = static_cast<socklen_t>(offsetof(sockaddr_un, sun_path) + 1 + name.size());
  }
  sockaddr* get() { return reinterpret_cast<sockaddr*>(&address); }
  std::string name() const { return address.sun_path + 1; }
};

bool isOwnProcess(int handle) {
  ucred caller{};
  socklen_t size = sizeof caller;
  return getsockopt(handle, SOL_SOCKET, SO_PEERCRED, &caller, &size) == 0 && caller.pid == getpid();
}

int familyOf(int handle) {
  int family = 0;
  socklen_t size = sizeof family;
  return getsockopt(handle, SOL_SOCKET, SO_DOMAIN, &family, &size) == 0 ? family : 0;
}

// Whether the socket became ready for these events in time.
bool waitFor(int handle, short events, Socket::Time patience) {
  pollfd wanted{handle, events, 0};
  int count;
  do {
    count = poll(&wanted, 1, static_cast<int>(patience.count()));
  } while (count < 0 && errno == EINTR);
  return count > 0;
}

// A close resets the connection at once, and small packets go out without delay.
void setOptions(int handle) {
  linger reset{1, 0};
  int on = 1;
  setsockopt(handle, SOL_SOCKET, SO_LINGER, &reset, sizeof reset);
  setsockopt(handle, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
  setsockopt(handle, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
  fcntl(handle, F_SETFL, fcntl(handle, F_GETFL) | O_NONBLOCK);
  fcntl(handle, F_SETFD, FD_CLOEXEC);
}

bool finishConnecting(int handle, Socket::Time patience) {
  int problem = 0;
  socklen_t size = sizeof problem;
  return errno == EINPROGRESS && waitFor(handle, POLLOUT, patience) &&
         getsockopt(handle, SOL_SOCKET, SO_ERROR, &problem, &size) == 0 && problem == 0;
}

}  // namespace

Socket::~Socket() {
  if (isOpen()) close(handle_);
}

Socket Socket::connect(const std::string& host, uint16_t port, Time patience) {
  if (host.starts_with(kOwnMark)) {
    Socket socket(::socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0));
    OwnPlace place(std::string_view(host).substr(1));
    return ::connect(socket.handle_, place.get(), place.size) == 0 ? std::move(socket) : Socket();
  }
  addrinfo wanted{};
  wanted.ai_socktype = SOCK_STREAM;
  addrinfo* found = nullptr;
  if (host.empty() || getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0)
    return {};
  std::unique_ptr<addrinfo, void (*)(addrinfo*)> all(found, freeaddrinfo);
  for (const addrinfo* each = found; each; each = each->ai_next) {
    Socket socket(::socket(each->ai_family, each->ai_socktype, each->ai_protocol));
    if (!socket.isOpen()) continue;
    setOptions(socket.handle_);
    if (::connect(socket.handle_, each->ai_addr, each->ai_addrlen) == 0) return socket;
    if (finishConnecting(socket.handle_, patience)) return socket;
  }
  return {};
}

Socket Socket::listen(uint16_t port, bool everybody) {
  Socket socket(::socket(AF_INET, SOCK_STREAM, 0));
  if (!socket.isOpen()) return {};
  setOptions(socket.handle_);
  sockaddr_in place{};
  place.sin_family = AF_INET;
  place.sin_port = htons(port);
  place.sin_addr.s_addr = htonl(everybody ? INADDR_ANY : INADDR_LOOPBACK);
  if (bind(socket.handle_, reinterpret_cast<sockaddr*>(&place), sizeof place) != 0) return {};
  return ::listen(socket.handle_, kWaiting) == 0 ? std::move(socket) : Socket();
}

Socket Socket::listenToOwn() {
  Socket socket(::socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0));
  sa_family_t anyName = AF_UNIX;  // the system finds a free one
  if (bind(socket.handle_, reinterpret_cast<sockaddr*>(&anyName), sizeof anyName) != 0) return {};
  return ::listen(socket.handle_, kWaiting) == 0 ? std::move(socket) : Socket();
}

std::string Socket::ownHost() const {
  OwnPlace place;
  return getsockname(handle_, place.get(), &place.size) == 0 ? kOwnMark + place.name() : "";
}

uint16_t Socket::port() const {
  sockaddr_in place{};
  socklen_t size = sizeof place;
  return getsockname(handle_, reinterpret_cast<sockaddr*>(&place), &size) == 0 ? ntohs(place.sin_port) : 0;
}

Socket Socket::accept() const {
  Socket socket(::accept(handle_, nullptr, nullptr));
  if (!socket.isOpen()) return socket;
  if (familyOf(socket.handle_) == AF_UNIX && !isOwnProcess(socket.handle_)) return {};
  setOptions(socket.handle_);
  return socket;
}

bool Socket::send(std::string_view bytes, Time patience) const {
  while (!bytes.empty()) {
    ssize_t count = ::send(handle_, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    if (count >= 0) {
      bytes.remove_prefix(static_cast<size_t>(count));
    } else if (errno == EAGAIN || errno == EWOULDBLOCK) {
      if (!waitFor(handle_, POLLOUT, patience)) return false;
    } else if (errno != EINTR) {
      return false;
    }
  }
  return true;
}

bool Socket::receive(std::string& bytes) const {
  char block[16384];
  ssize_t count = recv(handle_, block, sizeof block, 0);
  if (count > 0) bytes.append(block, static_cast<size_t>(count));
  return count > 0 || (count < 0 && (errno == EAGAIN || errno == EWOULDBLOCK || errno == EINTR));
}
