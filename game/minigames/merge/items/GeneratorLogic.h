#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/items/ItemState.h"
#include "game/minigames/merge/metas/ItemMeta.h"

namespace minigames::merge {

// What makes an item a generator: its uses, what the next one will bring, and the time that it takes to recharge.
class GeneratorLogic final : public BaseDisposable {
 public:
  struct Ctx {
    // With a generator's rules.
    Ref<const ItemMeta> Meta;
    // Nothing for a new one, which has all its uses.
    std::optional<GeneratorState> State;
    std::function<DateTime()> GetCurrentUtcTime;
    // After any change.
    std::function<void()> Updated;
    std::function<void()> Recharged;
    // It has been used for the last time.
    std::function<void()> Destroy;
  };

  explicit GeneratorLogic(Ctx ctx);

  // Drawn ahead, so that it can be shown. Nothing while it recharges.
  const Ref<const ItemMeta>& NextItem() const { return _nextItem; }
  bool CanUse() const { return _nextItem && _usagesLeft > 0; }
  uint32_t UsagesLeft() const { return _usagesLeft; }
  bool WillDestroyOnNextUse() const { return !Rules().Cooldown && _usagesLeft == 1; }
  uint32_t EnergyConsumption() const { return Rules().EnergyConsumption; }

  // Answers with what it brings; nothing when it can't be used.
  Ref<const ItemMeta> TryUse();
  // Only one that recharges can be sped up.
  bool TryReduceCooldown(const GeneratorTimeBoosterMeta& booster);

  // The full time to recharge and what boosters have left of it, since its last use.
  const std::optional<TimeSpan>& Cooldown() const { return Rules().Cooldown; }
  const std::optional<TimeSpan>& CurrentCooldown() const { return _currentCooldown; }
  DateTime LastUseTime() const { return _lastUseTime; }

 private:
  const GeneratorMeta& Rules() const { return *_ctx.Meta->Generator; }
  void Update();
  bool TryRecharge();

  Ctx _ctx;
  uint32_t _usagesLeft;
  DateTime _lastUseTime;
  std::optional<TimeSpan> _currentCooldown;
  Ref<const ItemMeta> _nextItem;
  Ref<SerialDisposable> _recharging;
};

}  // namespace minigames::merge
