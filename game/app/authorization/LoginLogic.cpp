#include "game/app/authorization/LoginLogic.h"

#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"

namespace app {

namespace {

// An answer that comes after the asker's end is told to nobody.
Task<std::optional<host::Profile>> AskForProfile(Ref<BaseDisposable> asker, const host::INativeClient& client,
                                                 std::function<void()> onAnswer, bool tellsFaults = true) {
  return host::ConfigurationRequest(client.Output(),
                                    [=] {
                                      if (!asker->IsDisposed()) TryInvoke(onAnswer);
                                    })
      .Send(tellsFaults);
}

}  // namespace

Task<> LoginLogic::TryLogIn() {
  // What is wrong is reported once, and not as often as it is asked.
  for (bool isFirst = true; !IsDisposed(); isFirst = false) {
    auto profile = co_await AskForProfile(this, *_ctx.NativeClient, _ctx.OnConfigurationReceived, isFirst);
    if (IsDisposed()) co_return;
    if (profile) co_return _ctx.SetAuthorized->Execute(*profile);
    co_await Delay(_ctx.RetryInterval);
  }
}

Task<> LogInLogic::LogIn() {
  auto profile = co_await AskForProfile(this, *_ctx.NativeClient, _ctx.OnConfigurationReceived);
  if (!IsDisposed()) TryInvoke(_ctx.OnComplete, profile);
}

}  // namespace app
