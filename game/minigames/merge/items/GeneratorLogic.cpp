/*
 * Counts down the uses of a generator and refills them when its cooldown has passed. Uses,
 * boosters and the timer all lead to `Update`, which draws the next item or waits, and then tells
 * the owner.
 */
#include "game/minigames/merge/items/GeneratorLogic.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/items/WaitFor.h"

namespace minigames::merge {

GeneratorLogic::GeneratorLogic(Ctx ctx)
    : _ctx(std::move(ctx)),
      _usagesLeft(_ctx.State ? _ctx.State->Usages : Rules().Usages),
      _lastUseTime(_ctx.State ? _ctx.State->LastUseUnixTime : _ctx.GetCurrentUtcTime()),
      _currentCooldown(Rules().Cooldown),
      _recharging(AddTo(this, New<SerialDisposable>())) {
  // A restored generator may have finished recharging meanwhile, so this can already refill it and
  // call the owner's callbacks.
  Update();
}

Ref<const ItemMeta> GeneratorLogic::TryUse() {
  if (!CanUse()) return nullptr;
  // Kept before `Update` draws another one.
  auto item = _nextItem;
  --_usagesLeft;
  _lastUseTime = _ctx.GetCurrentUtcTime();
  Update();
  return item;
}

bool GeneratorLogic::TryReduceCooldown(const GeneratorTimeBoosterMeta& booster) {
  if (IsDisposed() || !_currentCooldown || CanUse()) return false;
  *_currentCooldown -= booster.ShareOf(*Rules().Cooldown);
  Update();
  return true;
}

void GeneratorLogic::Update() {
  _recharging->Set(nullptr);
  // Recharging is tried only at 0 uses, so a half-used generator isn't refilled however long it
  // rests.
  if (_usagesLeft > 0 || TryRecharge()) {
    _nextItem = DrawItem(Rules().GeneratedItems);
  } else {
    _nextItem = nullptr;
  }
  TryInvoke(_ctx.Updated);
  // Comes last, after `Updated`, as the owner may drop the item in this call.
  if (_usagesLeft == 0 && !_currentCooldown) TryInvoke(_ctx.Destroy);
}

bool GeneratorLogic::TryRecharge() {
  if (!_currentCooldown) return false;
  TimeSpan remaining = _lastUseTime + *_currentCooldown - _ctx.GetCurrentUtcTime();
  if (remaining > TimeSpan()) {
    _recharging->Set(WaitFor(remaining).Subscribe([this] { Update(); }));
    return false;
  }
  _usagesLeft = Rules().Usages;
  // Boosters shorten just the current recharge; the next one takes the full time again.
  _currentCooldown = Rules().Cooldown;
  TryInvoke(_ctx.Recharged);
  return true;
}

}  // namespace minigames::merge
