/*
 * Asks the host for a renewed user while a loader is shown, then hands the result to one of two
 * callbacks. A failed request comes back from `AskHost` as a result with an error name, so
 * `RunUpdate` has a single place to tell success from failure.
 */
#include "game/app/authorization/UserUpdateEntity.h"

#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/invoke/TryInvoke.h"

namespace app {

UserUpdateEntity::UserUpdateEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto debug = AddTo(this, New<DebugPanelWrapper>());
  auto testUserUpdate = [this, debug] {
    debug->HideDebugPanel();
    Update();
  };
  debug->AddOption("Test user update", testUserUpdate, "Default");
}

Task<> UserUpdateEntity::RunUpdate() {
  _isUpdating = true;
  Log::Info("Update user: show loader");
  co_await TryInvoke(_ctx.ShowLoader);
  if (IsDisposed()) co_return;
  Log::Info("Update user: send request");
  auto result = co_await AskHost();
  if (IsDisposed()) co_return;
  // Cleared before the callbacks, so that one of them can call `Update` again and is not ignored.
  _isUpdating = false;

  if (result.ErrorName.empty()) {
    Log::Info("Update user: restart");
    TryInvoke(_ctx.UserUpdateRestart, result.User);
  } else {
    Log::Error("Update user: update error");
    TryInvoke(_ctx.ShowError, result.ErrorName, result.ErrorMessage);
  }
  Log::Info("Update user: end");
}

Task<host::UserUpdateResult> UserUpdateEntity::AskHost() {
  try {
    co_return co_await host::UserUpdateRequest(_ctx.NativeClient->Output()).Send();
  } catch (const std::exception& failure) {
    co_return {.ErrorName = std::string(host::UserUpdateRequest::Name), .ErrorMessage = failure.what()};
  }
}

}  // namespace app
