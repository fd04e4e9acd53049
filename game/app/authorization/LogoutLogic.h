#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/host/INativeClient.h"
#include "game/host/handlers/Handlers.h"

namespace app {

// Tells the host when the player wants to log out, and leaves once it has agreed.
class LogoutLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
    Observable<> UserLogout;
    Ref<Command<host::LogoutReason>> SetAnonymous;
  };

  explicit LogoutLogic(Ctx ctx);

 private:
  Task<> OnUserLogout();

  Ctx _ctx;
};

}  // namespace app
