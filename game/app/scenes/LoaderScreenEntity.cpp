#include "game/app/scenes/LoaderScreenEntity.h"

#include "engine/base/Runtime.h"
#include "engine/tasks/Waits.h"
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
  _isWanted = true;
  if (!IsActive() || std::exchange(The<HostLoader>().IsShown, true)) co_return;
  TryInvoke(_ctx.LoaderShownHandler);
  auto isCovered = host::ShowLoaderRequest(_ctx.NativeClient->Output()).Send();
  TellOfWait(isCovered);
  co_await isCovered;
}

Task<> LoaderScreenEntity::TellOfWait(Task<> isCovered) {
  constexpr float PatienceSeconds = 0.5f;
  // Whoever asked for the loader may have hidden it before the host has answered.
  auto isOver = [&] { return isCovered.IsDone() || IsDisposed() || !The<HostLoader>().IsShown; };
  co_await Delay(PatienceSeconds, TimeKind::Real);
  if (isOver()) co_return;
  TryInvoke(_ctx.ToggleWaitSign, true);
  co_await WaitUntil(isOver);
  if (!IsDisposed()) TryInvoke(_ctx.ToggleWaitSign, false);
}

void LoaderScreenEntity::HideLoader() {
  _isWanted = false;
  Hide();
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
  if (!_isWanted) return HideLoader();
  // The first town was there for a moment, and the host has hidden the loader for it.
  The<HostLoader>().IsShown = false;
  ShowLoader();
}

}  // namespace app
