#pragma once

#include "engine/streams/Property.h"
#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/metas/ItemMeta.h"

namespace minigames::merge {

enum class ActivationStatus { Wait, Process, Done };

// The lock of a chest: once it is tapped, it takes its time to open.
class ActivationLogic final : public BaseDisposable {
 public:
  struct Ctx {
    TimeSpan Duration;
    // When that began, if it has.
    std::optional<DateTime> Time;
    std::function<DateTime()> GetCurrentUtcTime;
    Ref<ReadOnlyProperty<bool>> ApplicationFocus;
    // After any change.
    std::function<void()> Updated;
  };

  explicit ActivationLogic(Ctx ctx);

  ActivationStatus Status() const;
  bool TryActivate();
  // Only one that is opening can be sped up.
  bool TryReduceDuration(const GeneratorTimeBoosterMeta& booster);

  // The full time that it takes, and what boosters have left of it.
  TimeSpan OriginDuration() const { return _ctx.Duration; }
  TimeSpan CurrDuration() const { return _duration; }
  const std::optional<DateTime>& Time() const { return _ctx.Time; }

 private:
  void Update();
  void AwaitEnd();

  Ctx _ctx;
  TimeSpan _duration;
  Ref<SerialDisposable> _opening;
};

}  // namespace minigames::merge
