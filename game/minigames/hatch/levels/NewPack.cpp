#include "game/minigames/hatch/levels/NewPack.h"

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
  constexpr float Way = 0.5f, Gap = 0.06f, Size = 0.95f;
  auto points = PointsFor(goals.size());
  for (size_t i = 0; i < goals.size(); ++i) {
    auto item = maker.Make(goals[i], Size, from, GetTransform().Rotation());
    item->Hold();
    item->CanBePicked = false;
    item->Spin({0, 3, 0});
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
  constexpr Vec2 Distance{1.3f, 1.45f};
  size_t above = count <= MostInRow ? 0 : count / 2;
  std::vector<Vec2> points;
  auto addRow = [&](size_t length, float height) {
    for (size_t i = 0; i < length; ++i) points.push_back(Distance * Vec2(float(i) - (float(length) - 1) / 2, height));
  };
  addRow(above, 0.5f);
  addRow(count - above, above > 0 ? -0.5f : 0);
  return points;
}

}  // namespace minigames::hatch
