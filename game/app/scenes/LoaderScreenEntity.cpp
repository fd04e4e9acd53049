#include "game/app/scenes/LoaderScreenEntity.h"

#include "engine/base/Runtime.h"
#include "engine/frame/Clock.h"
#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/host/requests/Requests.h"

namespace app {

namespace {

// The host has one loader, which outlasts the entities that ask for it.
struct HostLoader : Module {
  bool IsShown = false;
  // Ends when the host has covered the game.
  Task<> Covering = Task<>::Done();
  double AskedAt = 0;
};

}  // namespace

// The one who has asked for it may have ended before the host could answer.
LoaderScreenEntity::LoaderScreenEntity(Ctx ctx) : _ctx(std::move(ctx)) { TellOfWait(); }

Task<> LoaderScreenEntity::ShowLoader() {
  _isWanted = true;
  auto& host = The<HostLoader>();
  if (!IsActive() || std::exchange(host.IsShown, true)) co_return;
  TryInvoke(_ctx.LoaderShownHandler);
  host.AskedAt = The<Clock>().RealTime();
  auto isCovered = host.Covering = host::ShowLoaderRequest(_ctx.NativeClient->Output()).Send();
  TellOfWait();
  co_await isCovered;
}

void LoaderScreenEntity::TellOfWait() const {
  auto& host = The<HostLoader>();
  // Whoever asked for the loader may have hidden it before the host has answered.
  auto isOver = [&host, isCovered = host.Covering] { return isCovered.IsDone() || !host.IsShown; };
  if (!isOver()) TryInvoke(_ctx.TellOfWait, host.AskedAt, isOver);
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
