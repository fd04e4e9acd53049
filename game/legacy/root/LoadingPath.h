#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace engine {
class TextAsset;
}
namespace host {
class INativeBridge;
class INativeErrorScreen;
}  // namespace host

namespace legacy {

class StartErrors;
class UserConfigEntity;

// One way through the clouds into the town, step by step. It can be left at any of them by disposing it: what was still
// to come of it then doesn't happen. The player's stay in the town is its last step.
class LoadingPath final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeBridge> NativeBridge;
    Ref<host::INativeErrorScreen> NativeErrorScreen;
    // Whether the host draws the error screens.
    Ref<ReadOnlyProperty<bool>> UseNativeErrorScreen;

    Ref<UserConfigEntity> UserConfig;
    // What a new player starts with.
    Ref<TextAsset> InitialJson;
    std::function<bool()> IsUserRegionAllowed;
    // Empty while nobody is signed in.
    Ref<Property<std::string>> UserId;

    // Has everything at hand that the town is built of.
    std::function<Task<>()> LoadResources;
    // Ends the town while its scene is still there.
    std::function<void()> ReleaseTown;
    // How many loads the town still waits for.
    Ref<ReadOnlyProperty<int>> LoadingCounter;
    // The clouds are about to go.
    std::function<void()> ShowTown;
  };

  explicit LoadingPath(Ctx ctx);

  // Each ends when the player has the town before them.
  Task<> LogIn() { return EnterTown(); }
  Task<> Reload();
  // For somebody else, whom the host has signed in.
  Task<> ChangePlayer();
  Task<> ReLogin();
  Task<> ReturnFromMiniGame();

  // Something has failed: until the player wants to try again.
  Task<> AskToTryAgain();

 private:
  Task<> EnterTown();
  Task<> LeaveTown();
  // From the welcome through the host's login, until that has succeeded.
  Task<> SignIn();

  // Ends with `OperationCancelled` when the way was left meanwhile.
  template <class T>
  Task<T> Step(std::string name, Task<T> (LoadingPath::*step)());

  Task<> ShowClouds();
  Task<> HideClouds();
  Task<> LoadEmptyScene();
  Task<> LoadTownScene();
  Task<bool> NativeAuth();
  Task<bool> Auth();
  Task<> LoadResources();
  Task<> LoadApiData();
  Task<> CompleteLoading();
  Task<> ShowForbiddenRegion();
  Task<> ShowWelcome();
  Task<bool> NativeLogin();
  void LogOut();

  Ctx _ctx;
  Ref<StartErrors> _errors;
};

}  // namespace legacy
