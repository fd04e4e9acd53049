#include "game/town/focus/AppFocusEntity.h"

#include "engine/tasks/Waits.h"
#include "game/api/minigames/WinReports.h"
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
  AddTo(this, _ctx.AmountChanged.Subscribe([this] { _hasBookedSinceAsking = true; }));
  // One that was still under way when the town opened.
  AddTo(this, The<api::WinReports>().Arrived().Subscribe([this] { AskAgain(); }));
}

void AppFocusEntity::Leave() {
  _ctx.IsApplicationUnfocused->Set(true);
  _ctx.StopTimerOnFocusChanged->Execute();
  _ctx.StopRewardAnimation->Execute();
}

Task<> AppFocusEntity::Return() {
  int change = _focusChanges;
  auto mainScreen = co_await Refresh();
  if (change != _focusChanges) co_return;
  _ctx.IsApplicationUnfocused->Set(false);
  if (!IsDisposed() && mainScreen) Apply(mainScreen);
}

// Whatever goes wrong, those who wait for the town must not wait for ever.
Task<Ref<data::MainScreen>> AppFocusEntity::Refresh() {
  try {
    if (_ctx.GlintraPlaque) _ctx.GlintraPlaque->Refresh(false);
    _ctx.UpdatePinatas->ExecuteEach();
    co_return co_await RequestMainScreen();
  } catch (...) {
    Log::Exception();
    co_return nullptr;
  }
}

Task<Ref<data::MainScreen>> AppFocusEntity::RequestMainScreen() {
  _hasBookedSinceAsking = false;
  co_return co_await network::MainScreenRequest(_ctx.NetworkClient).GetAsync();
}

void AppFocusEntity::Apply(const Ref<data::MainScreen>& mainScreen) {
  bool isCrossed = IsCrossedByBooking();
  // At once in any case, as the energy's timer stands still until then.
  ApplyLevelAndEnergy(*mainScreen);
  if (isCrossed) {
    AskAgain();
  } else {
    _ctx.SetCurrencies->Execute(mainScreen->Resources);
  }
  TryInvoke(_ctx.UpdateMissions, mainScreen->NotificationBadges);
}

void AppFocusEntity::ApplyLevelAndEnergy(const data::MainScreen& mainScreen) {
  _ctx.SetUserLevel->Execute(mainScreen.UserInfo.CurrentLevel);
  _ctx.HasUserLevelUp->Set(mainScreen.NotificationBadges.LevelUpAvailable);
  _ctx.SetActionPoints->Execute(mainScreen.ActionPoints);
}

bool AppFocusEntity::IsCrossedByBooking() const { return _hasBookedSinceAsking || TryInvoke(_ctx.MayBookSoon); }

Task<> AppFocusEntity::AskAgain() {
  auto isOutdated = [this, change = _focusChanges] { return IsDisposed() || change != _focusChanges; };
  Ref<data::MainScreen> mainScreen;
  do {
    co_await WaitUntil([&] { return isOutdated() || !TryInvoke(_ctx.MayBookSoon); });
    if (isOutdated()) co_return;
    mainScreen = co_await RequestMainScreen();
    if (isOutdated() || !mainScreen) co_return;
  } while (IsCrossedByBooking());
  ApplyLevelAndEnergy(*mainScreen);
  _ctx.SetCurrencies->Execute(mainScreen->Resources);
}

}  // namespace town
