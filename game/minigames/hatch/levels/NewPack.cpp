/*
 * Makes one thing for each goal at the given point and lets tweens carry it, growing and spinning,
 * to its place in rows around this object.
 */
#include "game/minigames/hatch/levels/NewPack.h"

#include "engine/models/ModelRenderer.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/hatch/items/Interactive.h"
#include "game/minigames/hatch/items/ItemSpawner.h"

namespace minigames::hatch {

COMPONENT(NewPack)

void NewPack::Fields(engine::Fields& f) { f("Confetti", Confetti); }

void NewPack::Show(const std::vector<std::string>& goals, ItemSpawner& maker, Vec3 from) {
  constexpr float Way = 0.5f, Gap = 0.06f, Size = 1.05f;
  auto points = PointsFor(goals.size());
  for (size_t i = 0; i < goals.size(); ++i) {
    auto item = maker.Make(goals[i], Size, from, GetTransform().Rotation());
    // Otherwise gravity would pull against the tween.
    item->Hold();
    item->CanBePicked = false;
    item->Owner().GetComponent<ModelRenderer>()->CastsShadow = false;
    item->Spin({0, 3, 0});
    // Replaces the size given to Make, so that the tween has something to grow from.
    item->GetTransform().SetLocalScale(Vec3(0.1f));
    float delay = Gap * float(i);
    New<Sequence>()
        ->Insert(delay, MoveTo(item, GetTransform().ToWorld(Vec3(points[i], 0)), Way)->SetEase(Ease::OutBack))
        ->Insert(delay, ScaleTo(item, Size, Way)->SetEase(Ease::OutBack));
  }
  Confetti->Play();
}

std::vector<Vec2> NewPack::PointsFor(size_t count) {
  constexpr size_t MostInRow = 3;
  constexpr Vec2 Distance{1.25f, 1.35f};
  size_t rows = (count + MostInRow - 1) / MostInRow;
  std::vector<Vec2> points;
  for (size_t row = 0; row < rows; ++row) {
    // Spreads the count evenly instead of leaving a short last row: 7 things make rows of 2, 2 and
    // 3. For none there are no rows, and so no division by 0.
    size_t first = count * row / rows, next = count * (row + 1) / rows;
    for (size_t i = first; i < next; ++i) {
      Vec2 fromMiddle(float(i) - float(first + next - 1) / 2, float(rows - 1) / 2 - float(row));
      points.push_back(Distance * fromMiddle);
    }
  }
  return points;
}

}  // namespace minigames::hatch
