/*
 * Answers each EnergyConsumed with a burst at the item's cell and a handful of pooled objects that
 * fly to the counter. Each of them runs its own sequence: spread out, wait, fly, go back to the
 * pool. On landing each one raises EnergyCollected, so listeners hear of it once per object and
 * not once per unit of energy.
 */
#include "game/minigames/merge/display/GridCollectDisplayLogic.h"

#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::merge {

GridCollectDisplayLogic::GridCollectDisplayLogic(Ctx ctx)
    : _ctx(std::move(ctx)),
      _energyFx(AddTo(this, New<BurstPool>(_ctx.Templates.EffectTemplate->GetComponent<ParticleRenderer>()))),
      _energyObjects(AddTo(this, New<content::TemplatePool<SceneObject>>(_ctx.Templates.SpawnedItemTemplate,
                                                                         _ctx.View->Items.Get(), false))) {
  AddTo(this, _ctx.Channels->EnergyConsumed->Subscribe(
                  [this](IntVec2 cell, int amount) { PlayCollectEnergy(cell, amount); }));
}

// Small amounts are shown one to one, larger ones by a fixed group: 5 gives 5, 6 and 30 give 7, 31
// and 100 give 10. Zero gives none.
int GridCollectDisplayLogic::ItemsCountToSpawnCount(int amount) {
  constexpr int SmallItemsAmount = 6, MediumItemsAmount = 31, MediumSpawnGroup = 7, LargeSpawnGroup = 10;
  if (amount < SmallItemsAmount) return amount;
  return amount < MediumItemsAmount ? MediumSpawnGroup : LargeSpawnGroup;
}

void GridCollectDisplayLogic::PlayCollectEnergy(IntVec2 cell, int amount) {
  Vec3 start = _ctx.View->PlaceToWorldPos(Vec2(cell) + 0.5f);
  _energyFx->Play(start);
  for (int i = 0; i < ItemsCountToSpawnCount(amount); ++i) LetFly(start, i);
}

// First they spread around the item, then one after the other takes off.
void GridCollectDisplayLogic::LetFly(Vec3 start, int index) {
  constexpr float StartDuration = 0.25f, TimeBeforeMove = 0.1f, MoveDelay = 0.06f, MoveDuration = 0.45f;
  constexpr float GoldenAngle = 2.4f, Radius = 0.35f, Height = 0.9f;
  // Turning by the golden angle, in radians, while the radius grows with the root of the index
  // spreads the bits evenly without any two in one direction. Bit 0 lies 0.35 away, bit 3 lies 0.7
  // away.
  float angle = GoldenAngle * float(index), radius = Radius * std::sqrt(float(index + 1));
  Vec3 spread = start + Vec3(radius * std::cos(angle), Height, radius * std::sin(angle));

  auto bit = _energyObjects->Get();
  Ref<Transform> place = &bit->GetTransform();
  place->SetPosition(start);
  // The first bit lands after 0.25 + 0.1 + 0.45 = 0.8 seconds and each further one 0.06 later, so
  // the last of ten needs 1.34. The counter's position is read now, not at takeoff.
  New<Sequence>()
      ->Append(MoveTo(place, spread, StartDuration)->SetEase(Ease::OutCubic))
      ->AppendInterval(TimeBeforeMove + MoveDelay * float(index))
      ->Append(MoveTo(place, _ctx.EnergyCollectTarget->Position(), MoveDuration)->SetEase(Ease::InCubic))
      ->Append(this, [this, bit] {
        // Back to the pool before the others are told, once for each bit.
        _energyObjects->Release(bit);
        _ctx.Channels->EnergyCollected->ExecuteEach();
      });
}

}  // namespace minigames::merge
