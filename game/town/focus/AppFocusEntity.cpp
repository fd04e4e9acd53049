#include "game/town/focus/AppFocusEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/network/endpoints/PlayerRequests.h"
#include "game/town/plaque/IGlintraPlaque.h"

namespace town {

AppFocusEntity::AppFocusEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.ApplicationFocusChanged.Subscribe([this](bool isFocused) {
    ++_focusChanges;
    if (isFocused) {
      Return();
    } else {
      Leave();
    }
  }));
}

void AppFocusEntity::Leave() {
  _ctx.IsApplicationUnfocusedOrPrepairingToFocus->Set(true);
  _ctx.StopTimerOnFocusChanged->Execute();
  _ctx.StopRewardAnimation->Execute();
}

Task<> AppFocusEntity::Return() {
  int change = _focusChanges;
  auto mainScreen = co_await Refresh();
  if (change != _focusChanges) co_return;
  _ctx.IsApplicationUnfocusedOrPrepairingToFocus->Set(false);
  if (!IsDisposed() && mainScreen) Apply(*mainScreen);
}

// Whatever goes wrong, those who wait for the town must not wait for ever.
Task<Ref<data::MainScreen>> AppFocusEntity::Refresh() {
  try {
    if (_ctx.GlintraPlaque) _ctx.GlintraPlaque->Refresh(false);
    _ctx.UpdatePinatas->ExecuteEach();
    co_return co_await network::MainScreenRequest(_ctx.NetworkClient).GetAsync();
  } catch (...) {
    Log::Exception();
    co_return nullptr;
  }
}

void AppFocusEntity::Apply(const data::MainScreen& mainScreen) {
  auto& level = mainScreen.UserInfo.CurrentLevel;
  _ctx.UserLevel->Set(level.CurrentLevel);
  _ctx.UserLevelProgress->Set(level.Progress.ToFloat());
  _ctx.SetActionPoints->Execute(mainScreen.ActionPoints);
  _ctx.SetCurrencies->Execute(mainScreen.Resources);
  _ctx.HasUserLevelUp->Set(mainScreen.NotificationBadges.LevelUpAvailable);
  TryInvoke(_ctx.UpdateMissions, mainScreen.NotificationBadges);
}

}  // namespace town
