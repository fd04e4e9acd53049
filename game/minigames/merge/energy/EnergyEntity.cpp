/*
 * Counts energy and gives points back by the time passed since `_lastRestoreTime`. Spending and
 * gaining change the count and then go through Update, which credits what is due, tells when the
 * next point comes and waits for it. The end of that wait leads to Update again, until the maximum
 * is reached.
 */
#include "game/minigames/merge/energy/EnergyEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/items/WaitFor.h"

namespace minigames::merge {

EnergyEntity::EnergyEntity(Ctx ctx)
    : _ctx(std::move(ctx)),
      _max(uint32_t(std::max(0, _ctx.State.Fullness.Capacity))),
      _current(AddTo(this, New<Property<uint32_t>>(uint32_t(std::max(0, _ctx.State.Fullness.Current))))),
      _nextPointAt(AddTo(this, New<Property<std::optional<DateTime>>>())),
      _lastRestoreTime(_ctx.State.LastRestoredAtUtc),
      _recovery(AddTo(this, New<SerialDisposable>())) {
  Update();
}

bool EnergyEntity::TrySpend(uint32_t amount) {
  if (!CanSpend(amount)) return false;
  // From full, the countdown starts now; with the old time, the points spent could be back at
  // once. Below the maximum it runs on undisturbed.
  if (_current->Value() >= _max) _lastRestoreTime = _ctx.GetCurrentUtcTime();
  _current->Set(_current->Value() - amount);
  Update();
  return true;
}

void EnergyEntity::Gain(uint32_t amount) {
  _current->Set(_current->Value() + amount);
  Update();
}

void EnergyEntity::NoteEnergyIsDepleted() const { TryInvoke(_ctx.NoteEnergyIsDepleted); }

void EnergyEntity::Update() {
  // Energy that takes no time to come back would never be missing: that is a state that says nothing about it.
  bool canRecover = RecoverTime() > TimeSpan();
  if (canRecover && _current->Value() < _max) Recover();
  // Compared again, as Recover may just have filled it up.
  if (!canRecover || _current->Value() >= _max) {
    _recovery->Set(nullptr);
    return _nextPointAt->Set({});
  }
  DateTime next = _lastRestoreTime + RecoverTime();
  _nextPointAt->Set(next);
  _recovery->Set(WaitFor(next - _ctx.GetCurrentUtcTime()).Subscribe([this] { Update(); }));
}

void EnergyEntity::Recover() {
  int64_t points = std::max<int64_t>(0, (_ctx.GetCurrentUtcTime() - _lastRestoreTime) / RecoverTime());
  // Update comes here only below the maximum, so the unsigned difference can't wrap around.
  auto restored = uint32_t(std::min<int64_t>(points, _max - _current->Value()));
  // Only whole points move the time on: with 120 s for each and 300 s gone, two are credited, and
  // the 60 s left count towards the third.
  _lastRestoreTime += RecoverTime() * restored;
  _current->Set(_current->Value() + restored);
}

}  // namespace minigames::merge
