/*
 * Builds a generator and a lock for an item if its meta has rules for them, from the saved state,
 * and passes the owner's callbacks on to both. `Cooldown` brings the waits of either into one form
 * that a bar can show.
 */
#include "game/minigames/merge/items/ItemEntity.h"

namespace minigames::merge {

ItemEntity::ItemEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  if (Meta()->Generator) {
    _generator = AddTo(this, New<GeneratorLogic>({.Meta = Meta(),
                                                  .State = _ctx.State.Generator,
                                                  .GetCurrentUtcTime = _ctx.GetCurrentUtcTime,
                                                  .Updated = _ctx.Updated,
                                                  .Recharged = _ctx.PlayGeneratorRechargedSound,
                                                  .Destroy = _ctx.Remove}));
  }
  if (Meta()->Activation) {
    _activation = AddTo(this, New<ActivationLogic>({.Duration = Meta()->Activation->Time,
                                                    .Time = _ctx.State.ActivatedAt,
                                                    .GetCurrentUtcTime = _ctx.GetCurrentUtcTime,
                                                    .ApplicationFocus = _ctx.ApplicationFocus,
                                                    .Updated = _ctx.Updated}));
  }
}

std::optional<SimpleGridItem> ItemEntity::GridItem() const {
  return Meta()->Board ? std::optional(SimpleGridItem{Id(), Meta()->Board->Size}) : std::nullopt;
}

std::optional<ItemCooldownData> ItemEntity::Cooldown() const {
  // The lock goes first: while it is opening, its wait is shown even if the generator recharges
  // too.
  if (_activation && _activation->Status() == ActivationStatus::Process) {
    TimeSpan saved = _activation->OriginDuration() - _activation->CurrDuration();
    // The bar keeps its full length and starts earlier instead. A chest of 60 minutes tapped at
    // 12:00 and shortened by 15 gives a start of 11:45, and so ends at 12:45.
    return ItemCooldownData{*_activation->Time() - saved, _activation->OriginDuration()};
  }
  // `CurrentCooldown` is filled from `Cooldown`, so checking the latter covers both. A used-up
  // generator without one has no wait to show.
  if (_generator && !_generator->CanUse() && _generator->Cooldown()) {
    TimeSpan saved = *_generator->Cooldown() - *_generator->CurrentCooldown();
    return ItemCooldownData{_generator->LastUseTime() - saved, *_generator->Cooldown()};
  }
  return {};
}

}  // namespace minigames::merge
