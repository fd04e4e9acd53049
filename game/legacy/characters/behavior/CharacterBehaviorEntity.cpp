/*
 * Keeps one behaviour per unit and drives them all from four clocks: decisions, frames, grid
 * filing and growth of needs. Each clock goes through OnEach, which asks Update before it touches
 * a behaviour. Events from outside take another path: Notify looks up the units around the place
 * in the shared grid and hands their contexts to the callback.
 */
#include "game/legacy/characters/behavior/CharacterBehaviorEntity.h"

#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/population/walkers/ForEachCharacter.h"

namespace legacy {

void BehaviorProvider::Fields(engine::Fields& f) {
  f("GridUpdateInterval", GridUpdateInterval);
  f("ParametersUpdateInterval", ParametersUpdateInterval);
  f("AiResolveInterval", AiResolveInterval);
}

template <class Action>
void CharacterBehaviorEntity::OnEach(Observable<> tick, Action act) {
  AddTo(this, tick.Subscribe([this, act] {
    // Asked at each tick, so a pause drops ticks instead of saving them up.
    if (_ctx.Update->Value()) town::population::ForEachCharacter(_behaviors, act);
  }));
}

CharacterBehaviorEntity::CharacterBehaviorEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto intervals = _ctx.BehaviorProvider;
  AddTo(this, _ctx.EnvEventNotify.Subscribe([this](const EnvEvent& event) { Notify(event); }));
  OnEach(Interval(intervals.AiResolveInterval), &CharacterBehavior::ResolveBehavior);
  OnEach(EveryFrame(), &CharacterBehavior::UpdateBehavior);
  OnEach(Interval(intervals.GridUpdateInterval), &CharacterBehavior::UpdateGrid);
  // The interval doubles as the time passed, so needs grow at the same rate however often they are
  // updated.
  OnEach(Interval(intervals.ParametersUpdateInterval),
         [=](auto& behavior) { behavior.Context()->UpdateParameters(intervals.ParametersUpdateInterval); });
}

void CharacterBehaviorEntity::AddBehavior(const Ref<CharacterUnit>& unit) {
  if (_behaviors.contains(unit)) return;
  auto behavior = New<CharacterBehavior>({unit, _ctx.ParametersProvider, _ctx.ShowEmoji, _ctx.EnvironmentContext});
  _behaviors.emplace(unit, AddTo(this, behavior));
}

void CharacterBehaviorEntity::RemoveBehavior(const Ref<CharacterUnit>& unit) {
  // Disposal takes the unit out of the grid; erasing the entry alone would leave it filed there.
  if (auto behavior = GetBehavior(unit)) behavior->Dispose();
  _behaviors.erase(unit);
}

Ref<CharacterBehavior> CharacterBehaviorEntity::GetBehavior(const Ref<CharacterUnit>& unit) const {
  auto found = _behaviors.find(unit);
  return found != _behaviors.end() ? found->second : nullptr;
}

Ref<BehaviorContext> CharacterBehaviorEntity::GetCharacterContext(const Ref<CharacterUnit>& unit) const {
  auto behavior = GetBehavior(unit);
  return behavior ? behavior->Context() : nullptr;
}

void CharacterBehaviorEntity::Notify(const EnvEvent& event) const {
  // The units are gathered before the first callback runs, so a callback may change the grid
  // without disturbing this loop.
  ScratchList<Ref<CharacterUnit>> near;
  _ctx.EnvironmentContext->Grid.GetNearestNonAlloc({event.Position.x, event.Position.z}, event.Range, near);
  for (auto& unit : near) {
    // A unit in the grid that has no behaviour here is passed over.
    if (auto context = GetCharacterContext(unit)) TryInvoke(event.Callback, *context);
  }
}

}  // namespace legacy
