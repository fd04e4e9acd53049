/*
 * Books returning energy points by itself between two backend records. Follow takes over capacity,
 * period and the moment of the next point; a one-shot timer then waits for that moment, books what
 * is due and starts again until the capacity is reached. The due moment is kept in real time,
 * while the published one is in calendar time for display. Whether a timer object is held is what
 * tells others that a point is on its way.
 */
#include "game/town/resources/energy/UserActionPointsRestorationLogic.h"

#include "engine/base/Log.h"
#include "engine/frame/Calendar.h"
#include "engine/frame/Clock.h"
#include "engine/streams/Timers.h"
#include "game/network/http/ServerTime.h"

namespace town {

using FractionalSeconds = std::chrono::duration<double>;

UserActionPointsRestorationLogic::UserActionPointsRestorationLogic(Ref<IUserResources> resources)
    : _resources(std::move(resources)) {
  // A shift in server time moves the due moment, and a timer already running was set for the old
  // one, so it has to be started again.
  AddTo(this, The<network::ServerTime>().CameSooner().Subscribe([this](double seconds) {
    _nextPointRestoredAt -= seconds;
    if (IsTimerRunning()) StartRestorationTimer();
  }));
}

void UserActionPointsRestorationLogic::Follow(const data::ActionPoints& energy) {
  _capacity = energy.Capacity;
  // Answers may be long under way, or wait until the town has been built.
  _nextPointRestoredAt = The<network::ServerTime>()
                             .RealTimeOf(energy.NextPointRestoredAt)
                             .value_or(The<Clock>().RealTime() + double(energy.NextPointRestoredInSec));
  _restorePeriod = FractionalSeconds(energy.RestorationPeriod).count();
  // A full amount or a negative number of seconds means there is no point to wait for.
  if (energy.CurrentAmount < _capacity && energy.NextPointRestoredInSec >= 0) StartRestorationTimer();
}

void UserActionPointsRestorationLogic::StopRestorationTimer() {
  if (auto timer = std::exchange(_restorationTimer, nullptr)) timer->Dispose();
  _nextRestorationTimeUtc->Set(std::nullopt);
}

void UserActionPointsRestorationLogic::StartRestorationTimer() {
  if (_restorationTimer) _restorationTimer->Dispose();
  // A moment that has already passed gives a wait of zero, and UpdateActionPoints then makes up
  // for the delay.
  double wait = std::max(0.0, _nextPointRestoredAt - The<Clock>().RealTime());
  _restorationTimer = AddTo(this, Timer(wait, TimeKind::Real).Subscribe([this] { UpdateActionPoints(); }));
  _nextRestorationTimeUtc->Set(The<Calendar>().UtcNow() + round<TimeSpan>(FractionalSeconds(wait)));
}

// A timer that is a moment early still brings its point, and one that is late all that are due.
void UserActionPointsRestorationLogic::UpdateActionPoints() {
  int current = _resources->Get(data::RewardType::ActionPoints)->Value();
  // The period is a divisor below, so zero must not get past this line.
  if (current >= _capacity || _restorePeriod <= 0) return StopRestorationTimer();

  double late = std::max(0.0, The<Clock>().RealTime() - _nextPointRestoredAt);
  // With a period of 60 seconds and a timer 130 late, 1 + 2 = 3 points are due, or fewer if the
  // capacity is nearer. The due moment then moves on by 180 seconds, which leaves 50 to wait, so
  // the time already served isn't lost.
  int points = int(std::min<double>(1 + std::floor(late / _restorePeriod), _capacity - current));
  _nextPointRestoredAt += points * _restorePeriod;
  current += points;
  current < _capacity ? StartRestorationTimer() : StopRestorationTimer();
  Log::Info("[UserActionPoints] recalculated: {}", current);
  // Booked last, because subscribers are told at once and may ask whether the timer runs, or stop
  // it; by now the timer and the due moment fit the new amount.
  _resources->Set(data::RewardType::ActionPoints, current);
}

}  // namespace town
