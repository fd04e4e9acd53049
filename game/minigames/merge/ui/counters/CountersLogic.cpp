/*
 * Links the energy, the coins and the channels of the game to their views. The constructor first
 * sets each counter to its present value without animation and then subscribes to what changes
 * later. The subscriptions are added to this object, whose views they use.
 */
#include "game/minigames/merge/ui/counters/CountersLogic.h"

#include "game/minigames/merge/ui/counters/BoardIsFullUiView.h"
#include "game/minigames/merge/ui/counters/CurrencyUiView.h"
#include "game/minigames/merge/ui/counters/EnergyUiView.h"

namespace minigames::merge {

CountersLogic::CountersLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  FollowEnergy();
  FollowCoins();
  AddTo(this, _ctx.Game.Channels->BoardIsFull->Subscribe([this] { _ctx.BoardIsFull->Show(); }));
}

void CountersLogic::FollowEnergy() {
  auto& energy = *_ctx.Game.Energy;
  // This has to come before the subscriptions: it gives the view the maximum that later fills are
  // measured by, and it hides the timer, which the subscription to the next point may show.
  _ctx.Energy->SetInitial(energy.Current()->Value(), energy.Max());
  AddTo(this, energy.Current()->Changes().Subscribe([this](uint32_t current) { _ctx.Energy->SetCurrent(current); }));
  AddTo(this, energy.NextPointAt()->Subscribe([this](auto& next) {
    if (!next) return _ctx.Energy->HideRecoveryTimer();
    // The game gives the moment of the next point, while the view wants the time left until then.
    _ctx.Energy->ShowRecoveryTimer(*next - _ctx.Game.GetCurrentUtcTime());
  }));
  AddTo(this, _ctx.Game.Channels->EnergyIsDepleted->Subscribe([this] { _ctx.Energy->PlayEmptyEnergyBounce(); }));
  AddTo(this, _ctx.Game.Channels->EnergyCollected->Subscribe([this] { _ctx.Energy->PlayEnergyCollected(); }));
}

void CountersLogic::FollowCoins() {
  auto& coins = *_ctx.Game.Currency->Coins();
  _ctx.Currency->SetCountInstant(coins.Value());
  AddTo(this, coins.Changes().Subscribe([this](int count) { _ctx.Currency->SetCountAnimated(count); }));
}

}  // namespace minigames::merge
