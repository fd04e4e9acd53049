#pragma once

#include "engine/streams/Property.h"
#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/network/UserNetworkState.h"

namespace minigames::merge {

// The player's energy. It comes back point by point up to its maximum; what is won may take it beyond.
class EnergyEntity final : public BaseDisposable {
 public:
  struct Ctx {
    EnergyNetworkState State;
    std::function<DateTime()> GetCurrentUtcTime;
    // The player wants more than there is.
    std::function<void()> NoteEnergyIsDepleted;
  };

  explicit EnergyEntity(Ctx ctx);

  const Ref<Property<uint32_t>>& Current() const { return _current; }
  uint32_t Max() const { return _max; }
  // When the next point is back; nothing while none is missing.
  const Ref<Property<std::optional<DateTime>>>& NextPointAt() const { return _nextPointAt; }
  TimeSpan RecoverTime() const { return _ctx.State.RestorePointDuration; }

  bool CanSpend(uint32_t amount) const { return _current->Value() >= amount; }
  bool TrySpend(uint32_t amount);
  void Gain(uint32_t amount);
  void NoteEnergyIsDepleted() const;

 private:
  void Update();
  void Recover();

  Ctx _ctx;
  uint32_t _max;
  Ref<Property<uint32_t>> _current;
  Ref<Property<std::optional<DateTime>>> _nextPointAt;
  // From when on the next point is counted.
  DateTime _lastRestoreTime;
  Ref<SerialDisposable> _recovery;
};

}  // namespace minigames::merge
