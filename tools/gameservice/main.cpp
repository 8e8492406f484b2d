// The service that a publisher runs for the game: network time, gift codes and gift cards.
//
//   gameservice [--port N] [--everybody] [--codes FILE]
//
// It reads its port and the protocol's secrets from lumaroke/conf/Settings.ini beside the program, as the
// game does. Without --everybody it hears this machine only. FILE holds the codes that can still be used, one
// to a line: "CODE gold gems".

#include <signal.h>

#include <cstdio>
#include <filesystem>
#include <string>

#include "core/config/Settings.h"
#include "core/texts/TextTools.h"
#include "engine/files/Files.h"
#include "net/service/GameService.h"

int main(int count, char** arguments) {
  engine::Files::setRoot(std::filesystem::canonical("/proc/self/exe").parent_path());
  std::string codes = "codes.txt";
  int64_t port = Settings::number("tcp.port");
  bool everybody = false;
  for (int i = 1; i < count; ++i) {
    std::string argument = arguments[i];
    if (argument == "--everybody") {
      everybody = true;
    } else if (argument == "--port" && i + 1 < count) {
      port = numberAt(arguments[++i]);
    } else if (argument == "--codes" && i + 1 < count) {
      codes = arguments[++i];
    } else {
      std::fprintf(
          stderr,
          "usage: gameservice [--port N] [--everybody] [--codes FILE]\n"
          "  --port N      else the one in lumaroke/conf/Settings.ini\n"
          "  --everybody   hears other machines, too\n"
          "  --codes FILE  else codes.txt: the gift codes that are left, each a line \"CODE gold gems\"\n");
      return 2;
    }
  }

  // Before the service has its thread, which inherits this: the signals wait for sigwait().
  sigset_t endings;
  sigemptyset(&endings);
  sigaddset(&endings, SIGINT);
  sigaddset(&endings, SIGTERM);
  pthread_sigmask(SIG_BLOCK, &endings, nullptr);

  GameService service(std::filesystem::absolute(codes));
  if (!service.start(static_cast<uint16_t>(port), everybody)) {
    std::fprintf(stderr, "port %d is taken\n", static_cast<int>(port));
    return 1;
  }
  std::printf("listening on port %d\n", service.port());
  std::fflush(stdout);
  int signal;
  sigwait(&endings, &signal);
}
