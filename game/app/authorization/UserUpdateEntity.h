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

  // Ends in `ShowError` or in `UserUpdateRestart`, unless this is disposed before. Several calls that are refused at
  // once get one fresh token: a second one might end the first.
  void Update() {
    if (!_isUpdating) RunUpdate();
  }
  bool IsUpdating() const { return _isUpdating; }

 private:
  Task<> RunUpdate();
  Task<host::UserUpdateResult> AskHost();

  Ctx _ctx;
  bool _isUpdating = false;
};

}  // namespace app
