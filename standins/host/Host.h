#pragma once

#include "engine/scene/Component.h"
#include "standins/host/Bridge.h"
#include "standins/host/Session.h"
#include "standins/host/Whim.h"

namespace standins::host {

class DeveloperPanel;
class ErrorScreen;
class LoaderScreen;
class OlderLine;
class PageScreen;
class Plaque;
class SignedOutScreen;

// Stands in for the application that the game runs in: signs players in, and draws over the game what it is asked for.
class Host final : public Component {
 public:
  struct Ctx {
    std::string BackendAddress;
    std::string ControlToken;
    // One of the prepared players; when empty, the one who played last.
    std::string Player;
    bool StartsAfresh = false;
    // The older town speaks on a line of its own, and asks for error screens alone on this one.
    bool IsOlderTown = false;
    // What the game's profile is to say beside the usual, or in its place: {"proxy": {"host": ...}}.
    Json ProfileChanges = Json::object();
    std::filesystem::path TranscriptFile;
    // On the lines to both towns.
    Desk::Slowness Slowness;
    // Asked before each page and offer. Without it, all are shown.
    std::function<Whim()> Whims;
  };

  // Before the game starts. It stays through all scenes.
  static Ref<Host> Open(Ctx ctx);

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;
  void OnDestroy() override { _bridge.reset(); }

  // Empty for nobody.
  const std::string& Player() const { return _session->Player(); }
  // Whoever plays is logged out first.
  void SignIn(std::string player, bool afresh = false);
  void ForceLogout();
  // Waits for a game that has been configured.
  void SendDeepLink(std::string link);
  // Any other request to the game.
  void Send(std::string_view name, const Json& payload = {}) { _bridge->Send(name, payload); }

 private:
  void Begin(Ctx ctx);
  void ServeSession();
  void ServeLoader();
  void ServeScreens();
  void TellError(const Json& error);
  Task<> TellErrorBehindPage(Json error);
  void OpenOlderLine(Ctx ctx);
  // For requests that change the screen. Those of a game that was logged out a moment ago are only answered.
  void WhilePlaying(std::string name, Bridge::Handler handler);

  Task<> TryToSignIn(std::string player, bool afresh);
  void Configure();
  void EndPlay();
  Task<> OfferPlayers();
  Task<> UpdateUser(Request request);
  Task<> AnswerOnceStill(Request request);
  void OpenLink(const std::string& link);
  Task<bool> HasGift();
  Task<> UseService(std::string partner);
  Task<> RefreshPlaque(bool isAnimated);
  void ShowNoBackend(const std::exception& failure, std::function<void()> retry);
  void HideWhatTheTownShowed();

  Ref<Plaque> _plaque;
  // The last question, and the latest that was answered.
  int _plaqueQuestions = 0, _plaqueAnswered = 0;
  Ref<PageScreen> _page;
  Ref<LoaderScreen> _loader;
  Ref<SignedOutScreen> _signedOut;
  Ref<ErrorScreen> _error;
  Ref<DeveloperPanel> _panel;
  Ref<OlderLine> _olderLine;

  std::function<Whim()> _whims = [] { return Whim::Shows; };
  std::optional<Bridge> _bridge;
  Ref<Session> _session;
  // These are answered as soon as somebody is signed in.
  std::vector<Request> _configurations;
  std::vector<std::string> _deepLinks;
  // Whether the game has the profile of who is signed in.
  bool _isPlaying = false;
  bool _wasPanelKeyDown = false;
};

}  // namespace standins::host
