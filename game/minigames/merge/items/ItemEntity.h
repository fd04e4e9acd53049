#pragma once

#include "game/minigames/merge/grid/SimpleGridItem.h"
#include "game/minigames/merge/items/ActivationLogic.h"
#include "game/minigames/merge/items/GeneratorLogic.h"

namespace minigames::merge {

// A wait that a bar can show. One that was shortened has begun earlier.
struct ItemCooldownData {
  DateTime StartUtcTime;
  TimeSpan Duration{};

  bool operator==(const ItemCooldownData&) const = default;
};

// One item on the board: what it is, and how it is just now.
class ItemEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<const ItemMeta> Meta;
    ItemState State;
    std::function<DateTime()> GetCurrentUtcTime;
    Ref<ReadOnlyProperty<bool>> ApplicationFocus;
    // Its generator or its lock has changed.
    std::function<void()> Updated;
    std::function<void()> PlayGeneratorRechargedSound;
    // It is used up.
    std::function<void()> Remove;
  };

  explicit ItemEntity(Ctx ctx);

  int Id() const { return _ctx.State.Id; }
  const Ref<const ItemMeta>& Meta() const { return _ctx.Meta; }
  // Nothing for what can't lie on the board.
  std::optional<SimpleGridItem> GridItem() const;

  merge::LockState LockState() const { return _ctx.State.State; }
  void SetLockState(merge::LockState state) { _ctx.State.State = state; }
  bool IsActive() const { return LockState() == merge::LockState::Active; }
  bool IsInactive() const { return LockState() == merge::LockState::Inactive; }
  bool IsHidden() const { return LockState() == merge::LockState::Hidden; }

  // Empty for an item that is none, or has no lock.
  const Ref<GeneratorLogic>& Generator() const { return _generator; }
  const Ref<ActivationLogic>& Activation() const { return _activation; }
  // Nothing while it isn't opening or recharging.
  std::optional<ItemCooldownData> Cooldown() const;

 private:
  Ctx _ctx;
  Ref<GeneratorLogic> _generator;
  Ref<ActivationLogic> _activation;
};

}  // namespace minigames::merge
