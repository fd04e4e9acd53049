#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/CompletionSource.h"
#include "standins/host/Whim.h"
#include "standins/host/older/OlderBridge.h"
#include "standins/host/screens/SignedOutScreen.h"

namespace standins::host {

class LoaderScreen;
class PageScreen;
class Plaque;
class Prompt;

// Plays the host for the older town, which asks for everything by itself: where the backend is, who plays, and for a
// login when nobody does.
class OlderLine final : public Component {
 public:
  struct Ctx {
    Ref<host::Session> Session;
    std::filesystem::path TranscriptFile;
    Desk::Slowness Slowness;
    std::function<Whim()> Whims;
    // Signs out and hides what the town showed.
    std::function<void()> EndPlay;
    // Fills the list of players.
    std::function<void()> OfferPlayers;
    std::function<void(const std::exception& failure, std::function<void()> retry)> ShowNoBackend;
    std::function<void(bool isAnimated)> RefreshPlaque;
  };

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;
  void OnDestroy() override { _bridge.reset(); }

  void Open(Ctx ctx);
  // Whether it is this line that the game speaks on.
  bool IsOpen() const { return bool(_bridge); }

  void SignIn(std::string player, bool afresh);
  // Signs somebody in while the game runs, and tells it. It loads the town anew if that is somebody else.
  Task<> ChangeUser(std::string player, bool afresh);
  void ForceLogout();

 private:
  void ServeSession();
  void ServeScreens();
  void ServeSteps();

  Task<> TryToSignIn(std::string player, bool afresh);
  Task<> UntilSettled();
  Task<> TellUser();
  Task<> LogIn();
  Task<> UpdateUser();
  Task<> OfferSubscription();
  Task<bool> Subscribe();
  void OpenPage(const std::string& link);
  void EndSession();

  // Blank while nobody is signed in.
  Json User() const;

  Ref<LoaderScreen> _loader;
  Ref<PageScreen> _page;
  Ref<Plaque> _plaque;
  Ref<Prompt> _prompt;
  Ref<SignedOutScreen> _signedOut;

  Ctx _ctx;
  std::optional<OlderBridge> _bridge;

  Task<> _signingIn = Task<>::Done();
  // The backend answers in the old one until then.
  Task<> _tellingLanguage = Task<>::Done();
  // Each sign-in puts an end to the one before.
  int _turn = 0;
  // How often the game has asked for the user and waits.
  int _waiting = 0;
  // Gets the player who is chosen from the list, or an empty text.
  CompletionSource<std::string> _choice;

  // Since when steps are counted, in real time.
  std::optional<double> _walkingSince;
  bool _tellsSteps = false;
  int _toldSteps = 0;
};

}  // namespace standins::host
