#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseFsm.h"
#include "game/host/requests/UserRequests.h"

namespace app {

// Asks the host for the profile, again and again, until it gets one.
class LoginLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
    Ref<Command<host::Profile>> SetAuthorized;
    // In seconds.
    float RetryInterval = 0;
    std::function<void()> OnConfigurationReceived;
  };

  explicit LoginLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  Task<> TryLogIn();

 private:
  Ctx _ctx;
};

// Asks the host for the profile once.
class LogInLogic final : public BaseDisposable, public IFsmState {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
    std::function<void(std::optional<host::Profile>)> OnComplete;
    std::function<void()> OnConfigurationReceived;
  };

  explicit LogInLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Start() override { LogIn(); }

 private:
  Task<> LogIn();

  Ctx _ctx;
};

}  // namespace app
