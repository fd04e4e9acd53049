// The game as it is played on a desktop: inside the stand-in host, with the stand-in backend beside it.
#include "desktop/HostedGame.h"
#include "desktop/StandInOptions.h"
#include "engine/files/PersistentData.h"
#include "engine/host/Program.h"
#include "engine/net/ContentServer.h"
#include "game/core/localization/Localization.h"
#include "standins/common/ControlToken.h"
#include "standins/launch/BackendProcess.h"

namespace desktop {

namespace {

// Lasts longer than the game, so that the backend is there until the end.
class Desktop {
 public:
  explicit Desktop(std::vector<std::string_view>& arguments) : _options(StandInOptions::Take(arguments)) {
    const char* proxy = std::getenv("TOWN_PROXY");
    _proxy = ProxyAt(proxy ? proxy : "");
    _controlToken = HasOwnBackend() ? standins::NewControlToken() : standins::ControlTokenOfEnvironment();
    if (_controlToken.empty()) {
      throw ArgumentError(fmt::format("--backend wants that backend's token in {}", standins::ControlTokenVariable));
    }
  }

  void StartAhead() {
    if (!HasOwnBackend()) return;
    std::vector<std::string> arguments{"--data", The<PersistentData>().PathOf("backend"), "--transcript",
                                       TranscriptOf("backend")};
    _backend.emplace(std::move(arguments), _controlToken);
  }

  void Start() {
    StartHostedGame({
        .BackendAddress = BackendAddress(),
        .ControlToken = _controlToken,
        .Player = _options.Player,
        .StartsAfresh = _options.StartsAfresh,
        .IsOlderTown = _options.IsRegionMap,
        .ProfileChanges = {{"proxy", _proxy}},
        .TranscriptFile = TranscriptOf("host"),
    });
  }

  // A scene by itself has no player, but all models, pictures and videos.
  void PrepareScene() {
    Localization::Init();
    The<ContentServer>().SetAddress(BackendAddress());
  }

 private:
  const std::string& BackendAddress() { return _backend ? _backend->Address() : _options.BackendAddress; }
  bool HasOwnBackend() const { return _options.BackendAddress.empty(); }

  std::filesystem::path TranscriptOf(const std::string& standIn) const {
    return _options.TranscriptFolder.empty() ? "" : _options.TranscriptFolder / (standIn + ".txt");
  }

  StandInOptions _options;
  Json _proxy;
  std::string _controlToken;
  std::optional<standins::BackendProcess> _backend;
};

}  // namespace

}  // namespace desktop

int main(int argumentCount, char** argumentList) {
  std::vector<std::string_view> arguments(argumentList + 1, argumentList + argumentCount);
  try {
    desktop::Desktop desktop(arguments);
    return Play(arguments, {.StartAhead = [&] { desktop.StartAhead(); },
                            .Start = [&] { desktop.Start(); },
                            .PrepareScene = [&] { desktop.PrepareScene(); }});
  } catch (const ArgumentError& wrong) {
    std::fputs(fmt::format("{}\n", wrong.what()).c_str(), stderr);
    return 2;
  }
}
