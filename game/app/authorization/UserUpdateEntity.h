#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/host/requests/UserRequests.h"

namespace app {

// Gets a fresh token from the host when the backend no longer takes the one it has.
class UserUpdateEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
    std::function<void(std::string name, std::string message)> ShowError;
    std::function<void(host::ProfileUser)> UserUpdateRestart;
    std::function<Task<>()> ShowLoader;
  };

  explicit UserUpdateEntity(Ctx ctx);

  // Each call ends in `ShowError` or in `UserUpdateRestart`, unless this is disposed before.
  void Update() { RunUpdate(); }
  bool IsUpdating() const { return _updatesUnderWay > 0; }

 private:
  Task<> RunUpdate();
  Task<host::UserUpdateResult> AskHost();

  Ctx _ctx;
  int _updatesUnderWay = 0;
};

}  // namespace app
