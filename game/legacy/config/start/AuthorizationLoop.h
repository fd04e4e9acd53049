#pragma once

#include "engine/streams/Subject.h"
#include "engine/tasks/Task.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/older/INativeBridge.h"

namespace engine {
class TextAsset;
}
namespace host {
class INativeErrorScreen;
}

namespace legacy {

class StartErrors;

enum class AuthMessageType : uint8_t { UserCreated, UserLoaded, UserLoggedIn, UserLoggedOut };

// Told to everybody, by the message broker. Only a loaded user has an id by then.
struct AuthMessage {
  AuthMessageType MessageType{};
  std::string UserId;
};

// The backend doesn't take the player's token any more, but the host may have a fresh one. Answers whether it had.
Task<bool> RenewUser(Ref<host::INativeBridge> bridge);

// Finds the player on the backend, whom the host has signed in, and lets a new one start there. What goes wrong is
// shown to the player, and tried again when they say so.
class AuthorizationLoop final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeBridge> NativeBridge;
    // What a new player starts with; may be absent.
    Ref<TextAsset> InitialJsonContent;
    Ref<host::INativeErrorScreen> NativeErrorScreen;
    Ref<ReadOnlyProperty<bool>> UseNative;
  };

  explicit AuthorizationLoop(Ctx ctx);

  // Tells once: the player's id, or nothing when they were logged out.
  Observable<std::string> UserIdChanged() const { return _userIdChanged; }

 private:
  Task<> Run();
  // These tell whether the loop is over.
  Task<bool> LoadUser();
  Task<bool> Recover(api::ErrorType error);

  Task<> StartUser();
  void LogOut();

  Ctx _ctx;
  Ref<StartErrors> _errors;
  Subject<std::string> _userIdChanged{this};
  // Each helps once; if it doesn't, something else is wrong.
  bool _hasStarted = false, _hasRenewed = false;
};

}  // namespace legacy
