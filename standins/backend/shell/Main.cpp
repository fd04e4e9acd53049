/*
 * Turns the command line into settings, opens a port and runs the backend behind it until the
 * server is told to end. The port comes first, because the backend's address contains it. The
 * address is printed only once the port listens, so whoever started the program can connect as
 * soon as they have read the line. A command line that can't be used ends with 2 and the usage, a
 * failure while serving with 1.
 */
#include "engine/base/Log.h"
#include "engine/base/ParseNumber.h"
#include "engine/files/File.h"
#include "standins/backend/Backend.h"
#include "standins/backend/shell/Server.h"
#include "standins/common/ControlToken.h"

namespace standins::backend {

namespace {

constexpr auto Usage = R"(Stands in for the game's servers, and tells its address once it listens.

  TOWN_BACKEND_TOKEN=SECRET town-backend --data FOLDER

  --data FOLDER        where it keeps its players
  --port N             else the one of last time, or any that is free
  --seed N             for the same luck in every run
  --overlay FOLDER     files to serve in the place of those that the build made
  --transcript FILE    writes down all requests, without their secrets
  --end-with-input     ends when its standard input does
)";

struct ShellOptions {
  Backend::Ctx Backend{.Seed = std::random_device()()};
  std::optional<uint16_t> Port;
  bool EndsWithInput = false;
};

std::optional<ShellOptions> ParseOptions(std::span<char*> arguments) {
  ShellOptions options;
  for (size_t i = 0; i < arguments.size(); ++i) {
    std::string_view option = arguments[i];
    if (option == "--end-with-input") {
      options.EndsWithInput = true;
      continue;
    }
    // The options from here on take a value, so one that stands last without it spoils the whole
    // command line.
    if (++i == arguments.size()) return {};
    std::string_view value = arguments[i];
    if (option == "--data") {
      options.Backend.Folder = value;
    } else if (option == "--overlay") {
      options.Backend.Overlay = value;
    } else if (option == "--transcript") {
      options.Backend.TranscriptFile = value;
    } else if (auto port = ParseNumber<uint16_t>(value); port && option == "--port") {
      options.Port = port;
    } else if (auto seed = ParseNumber<uint32_t>(value); seed && option == "--seed") {
      options.Backend.Seed = *seed;
    } else {
      // An unknown option ends up here, and so does a port or seed whose value is no fitting
      // number.
      return {};
    }
  }
  options.Backend.ControlToken = ControlTokenOfEnvironment();
  if (options.Backend.Folder.empty() || options.Backend.ControlToken.empty()) return {};
  return options;
}

// The game keeps what it downloads by address, and waits for a backend that has died at the address that it had.
uint16_t ListenWhereLastTime(Server& server, const std::filesystem::path& note) {
  auto last = std::filesystem::exists(note) ? ParseNumber<uint16_t>(ReadFile(note)) : std::nullopt;
  if (last && server.Listen(*last)) return *last;
  // Port 0 leaves the choice to the system. The note then holds the new port, which the next run
  // tries first.
  uint16_t port = server.Listen(0).value();
  WriteFile(note, std::to_string(port));
  return port;
}

void Serve(ShellOptions options) {
  Server server;
  auto port =
      options.Port ? server.Listen(*options.Port) : ListenWhereLastTime(server, options.Backend.Folder / "port");
  // Only a port that was asked for can be missing here, since ListenWhereLastTime answers one or
  // throws, so options.Port has a value.
  if (!port) throw Failure(fmt::format("The port {} is taken", *options.Port));
  if (options.EndsWithInput) server.EndWithInput();

  Backend::Ctx ctx = std::move(options.Backend);
  ctx.Address = fmt::format("http://127.0.0.1:{}", *port);
  ctx.Now = [] { return std::chrono::floor<TimeSpan>(std::chrono::system_clock::now()); };
  // The server is declared before the backend and so outlives it, which this reference relies on.
  ctx.Push = [&server](int64_t player, const std::string& text) { server.Push(player, text); };
  Backend backend(ctx);

  fmt::print("{}\n", ctx.Address);
  // Output to a pipe is buffered, and Run blocks, so without this the reader would wait for the
  // address in vain.
  std::fflush(stdout);
  server.Run(backend);
}

}  // namespace

}  // namespace standins::backend

int main(int argumentCount, char** arguments) {
  using namespace standins::backend;
  auto options = ParseOptions({arguments + 1, arguments + argumentCount});
  if (!options) {
    fmt::print(stderr, Usage);
    return 2;
  }
  try {
    Serve(std::move(*options));
    return 0;
  } catch (const std::exception& failure) {
    fmt::print(stderr, "town-backend: {}\n", failure.what());
    return 1;
  }
}
