#include "game/town/focus/AppFocusEntity.h"

#include "engine/tasks/Waits.h"
#include "game/api/minigames/WinReports.h"
#include "game/api/player/LateCalls.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/network/LateChanges.h"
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
  AddTo(this, _ctx.AmountChanged.Subscribe([this] { ++_bookings; }));
  // What was still to be told when the town opened.
  auto arrived = Merge({The<api::WinReports>().Arrived(), The<minigames::merge::LateChanges>().Arrived()});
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
  The<api::LateCalls>().MayArrive->Set(false);
  AskAgain();
}

void AppFocusEntity::Leave() {
  _ctx.IsApplicationUnfocused->Set(true);
  _ctx.StopTimerOnFocusChanged->Execute();
  _ctx.StopRewardAnimation->Execute();
}

Task<> AppFocusEntity::Return() {
  int change = _focusChanges, bookings = _bookings;
  auto mainScreen = co_await Refresh();
  if (change != _focusChanges) co_return;
  _ctx.IsApplicationUnfocused->Set(false);
  if (!IsDisposed() && mainScreen) Apply(*mainScreen, bookings);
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

void AppFocusEntity::Apply(const data::MainScreen& mainScreen, int bookingsBefore) {
  bool isCrossed = IsCrossedByBooking(bookingsBefore);
  // At once in any case, as the energy's timer stands still until then.
  ApplyLevelAndEnergy(mainScreen);
  if (isCrossed) {
    AskAgain();
  } else {
    _ctx.SetCurrencies->Execute(mainScreen.Resources);
  }
  TryInvoke(_ctx.UpdateMissions, mainScreen.NotificationBadges);
}

void AppFocusEntity::ApplyLevelAndEnergy(const data::MainScreen& mainScreen) {
  _ctx.SetUserLevel->Execute(mainScreen.UserInfo.CurrentLevel);
  _ctx.HasUserLevelUp->Set(mainScreen.NotificationBadges.LevelUpAvailable);
  _ctx.SetActionPoints->Execute(mainScreen.ActionPoints);
}

bool AppFocusEntity::IsCrossedByBooking(int bookingsBefore) const {
  return _bookings != bookingsBefore || TryInvoke(_ctx.MayBookSoon);
}

Task<> AppFocusEntity::AskAgain() {
  // Whoever asks later gets the newer answer.
  auto isOutdated = [this, change = _focusChanges, question = ++_questions] {
    return IsDisposed() || change != _focusChanges || question != _questions;
  };
  Ref<data::MainScreen> mainScreen;
  int bookings = 0;
  do {
    co_await WaitUntil([&] { return isOutdated() || !TryInvoke(_ctx.MayBookSoon); });
    if (isOutdated()) co_return;
    bookings = _bookings;
    mainScreen = co_await network::MainScreenRequest(_ctx.NetworkClient).GetAsync();
    if (isOutdated() || !mainScreen) co_return;
  } while (IsCrossedByBooking(bookings));
  ApplyLevelAndEnergy(*mainScreen);
  _ctx.SetCurrencies->Execute(mainScreen->Resources);
}

}  // namespace town
