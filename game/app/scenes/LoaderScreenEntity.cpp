#include "game/app/scenes/LoaderScreenEntity.h"

#include "engine/base/Runtime.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/host/requests/Requests.h"

namespace app {

namespace {

// The host has one loader, which outlasts the entities that ask for it.
struct HostLoader : Module {
  bool IsShown = false;
};

}  // namespace

Task<> LoaderScreenEntity::ShowLoader() {
  if (!IsActive() || std::exchange(The<HostLoader>().IsShown, true)) co_return;
  TryInvoke(_ctx.LoaderShownHandler);
  co_await host::ShowLoaderRequest(_ctx.NativeClient->Output()).Send();
}

Task<> LoaderScreenEntity::Hide() {
  if (!IsActive() || !std::exchange(The<HostLoader>().IsShown, false)) co_return;
  try {
    co_await host::HideLoaderRequest(_ctx.NativeClient->Output()).Send();
  } catch (const OperationCancelled&) {
    // Only the handler gives the player their input back, so it doesn't depend on the host's answer.
  }
  if (IsActive() && !The<HostLoader>().IsShown) TryInvoke(_ctx.LoaderHiddenHandler);
}

void LoaderScreenEntity::Activate() {
  _activated = true;
  HideLoader();
}

}  // namespace app
