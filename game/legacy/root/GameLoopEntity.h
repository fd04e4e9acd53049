#pragma once

#include "game/legacy/root/LoadingPath.h"

namespace api {
enum class ErrorType;
}

namespace legacy {

struct ReloadMessage;

enum class GameLoopState : uint8_t {
  Loading,  // behind the clouds, or on the way through the login
  TovnikLoop,
  MiniGameLoop,
};

// Leads the player into the town, on to minigames and back, and out of the town for a fresh one or another player's.
// Every way goes through the clouds, and whoever takes one has left the one before.
class GameLoopEntity final : public BaseDisposable {
 public:
  struct Ctx {
    LoadingPath::Ctx Path;
    // Somebody else is to sign in, or the town is to be loaded anew. Both are heard only in the town.
    Observable<> OnLogout, OnReload;
  };

  explicit GameLoopEntity(Ctx ctx);

  GameLoopState GetCurrentState() const { return _state; }

  void LogIn() { Take(&LoadingPath::LogIn); }
  // The host has ended the player's session.
  void HandleForceLogout();
  // Whoever is on a way into the town by then stays on that: it may be another player's.
  void EnterMiniGameLoopState();
  void ExitMiniGameLoopState();

 private:
  using Way = Task<> (LoadingPath::*)();

  void HandleReload(const ReloadMessage& message);
  void LeaveTown(bool logOut);
  // One that the backend no longer knows has to sign in anew.
  void HandleErrorRaised(api::ErrorType type);
  void Become(GameLoopState state);

  void Take(Way way);
  Task<> Follow(Ref<LoadingPath> path, Way way);

  Ctx _ctx;
  GameLoopState _state = GameLoopState::Loading;
  // It lasts until the next one is taken.
  Ref<LoadingPath> _path;
};

}  // namespace legacy
