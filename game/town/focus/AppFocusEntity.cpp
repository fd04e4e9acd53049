/*
 * Keeps the town's amounts in step with the backend. Leave raises the unfocused flag and stops
 * what is running, and Return asks for the main screen and lowers the flag. Wins, changesets and
 * late calls go through AskAgain, which leaves the flag alone. Both ways fetch with Ask and end in
 * Apply.
 */
#include "game/town/focus/AppFocusEntity.h"

#include "engine/tasks/UntilAnswered.h"
#include "engine/tasks/Waits.h"
#include "game/api/minigames/WinReports.h"
#include "game/api/player/LateCalls.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/network/Changesets.h"
#include "game/network/endpoints/PlayerRequests.h"
#include "game/town/plaque/IGlintraPlaque.h"

namespace town {

AppFocusEntity::AppFocusEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.ApplicationFocusChanged.Subscribe([this](bool isFocused) {
    // Has to come before Return, which notes the count as its own.
    ++_focusChanges;
    if (isFocused) {
      Return();
    } else {
      Leave();
    }
  }));
  // What was still to be told when the town opened.
  auto arrived = Merge({The<api::WinReports>().Arrived(), The<minigames::merge::Changesets>().Arrived()});
  AddTo(this, arrived.Subscribe([this] { AskAgain(); }));
  AddTo(this, The<api::LateCalls>().MayArrive->Subscribe([this](bool mayArrive) {
    if (mayArrive) AskNowAndLater();
  }));
}

Task<> AppFocusEntity::AskNowAndLater() {
  // In seconds.
  constexpr float LongestWay = 30;
  AskAgain();
  co_await Delay(LongestWay, TimeKind::Real);
  if (IsDisposed()) co_return;
  // This calls the subscriber again, but with false, so no second round begins.
  The<api::LateCalls>().MayArrive->Set(false);
  AskAgain();
}

void AppFocusEntity::Leave() {
  _ctx.IsApplicationUnfocused->Set(true);
  _ctx.StopTimerOnFocusChanged->Execute();
  _ctx.StopRewardAnimation->Execute();
}

Task<> AppFocusEntity::Return() {
  // Leaving and coming back during the wait turns a 2 into a 4, so the older answer is dropped and
  // the flag is left to the newer return.
  int change = _focusChanges;
  LogFailures([this] {
    if (_ctx.GlintraPlaque) _ctx.GlintraPlaque->Refresh(false);
  });
  _ctx.UpdatePinatas->ExecuteEach();
  auto mainScreen = co_await Ask();
  if (change != _focusChanges) co_return;
  _ctx.IsApplicationUnfocused->Set(false);
  // The flag is already down, so the town goes on while the question is put again.
  if (!mainScreen) co_return void(AskAgain());
  Apply(mainScreen);
}

// Whatever goes wrong, those who wait for the town must not wait for ever.
Task<Ref<data::MainScreen>> AppFocusEntity::Ask() {
  try {
    co_return co_await ReadBetweenBookings(
        _ctx.UserResources, [this] { return network::MainScreenRequest(Quietly(_ctx.NetworkClient)).GetAsync(); });
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }
  co_return nullptr;
}

Task<> AppFocusEntity::AskAgain() {
  Apply(co_await UntilAnswered(*this, _askers, [this] { return Ask(); }));
}

void AppFocusEntity::Apply(const Ref<data::MainScreen>& mainScreen) {
  // The wait may have outlasted the entity, and null means that no answer came.
  if (IsDisposed() || !mainScreen) return;
  _ctx.SetUserLevel->Execute(mainScreen->UserInfo.CurrentLevel);
  _ctx.HasUserLevelUp->Set(mainScreen->NotificationBadges.LevelUpAvailable);
  _ctx.SetActionPoints->Execute(mainScreen->ActionPoints);
  _ctx.SetCurrencies->Execute(mainScreen->Resources);
  TryInvoke(_ctx.UpdateMissions, mainScreen->NotificationBadges);
}

}  // namespace town
