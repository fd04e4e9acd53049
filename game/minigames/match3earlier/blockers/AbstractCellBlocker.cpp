/*
 * Counts down the hits of one blocker and shows the picture that goes with what is left. Init must
 * come first, as it sets the count that TakeHit lowers and Code reads. TakeHit only answers that
 * the blocker is gone; taking it off the board and calling Leave is up to the caller.
 */
#include "game/minigames/match3earlier/blockers/AbstractCellBlocker.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tween.h"

namespace minigames::match3earlier {

COMPONENT(AbstractCellBlocker)

void AbstractCellBlocker::Fields(engine::Fields& f) {
  f("Picture", Picture);
  f("Icons", Icons);
  f("LockCellType", LockCellType);
}

void AbstractCellBlocker::Init(IntVec2 position, std::optional<int> hitsLeft) {
  Position = position;
  CurrentAttemptDestruction = hitsLeft.value_or(int(Icons.size()));
  ShowStage();
}

match3::LockCode AbstractCellBlocker::Code() const {
  bool isWhole = CurrentAttemptDestruction == int(Icons.size());
  // With two Icons and a LockCellType of value 1, a whole one gives 1, and one with a single hit
  // left gives 11.
  return match3::LockCode(isWhole ? int(LockCellType) : int(LockCellType) * 10 + CurrentAttemptDestruction);
}

bool AbstractCellBlocker::TakeHit() {
  // Returns before ShowStage, as no picture stands for zero hits: Icons.at would throw.
  if (--CurrentAttemptDestruction <= 0) return true;
  using enum match3earlier::LockCellType;
  // Before ShowStage, since the layer copies the picture that is about to be replaced.
  if (LockCellType == Box_1 || LockCellType == Plaster_5) ShedLayer();
  ShowStage();
  return false;
}

void AbstractCellBlocker::ShedLayer() {
  constexpr float Duration = 0.5f;
  auto layer = New<SceneObject>("Layer");
  auto picture = layer->AddComponent<SpriteRenderer>();
  picture->Sprite = Picture->Sprite;
  picture->SortingOrder = Picture->SortingOrder + 1;
  layer->GetTransform().SetLocalPosition(GetTransform().LocalPosition());
  PutIntoScene(layer, GetTransform().Parent());
  Tween::FromTo(picture, 1.0f, 0.0f, Duration, [picture = picture.Get()](float alpha) {
    picture->Color.A = alpha;
  })->OnComplete(picture, [layer = layer.Get()] { layer->Destroy(); });
}

void AbstractCellBlocker::Leave() {
  constexpr float Duration = 0.3f;
  std::vector<Ref<SpriteRenderer>> pictures{Picture};
  for (int i = 0; i < GetTransform().ChildCount(); ++i) {
    if (auto picture = GetTransform().Child(i).Owner().GetComponent<SpriteRenderer>()) pictures.push_back(picture);
  }
  Tween::FromTo(this, 1.0f, 0.0f, Duration, [pictures](float alpha) {
    for (auto& picture : pictures) picture->Color.A = alpha;
  })->OnComplete(this, [this] { Owner().Destroy(); });
}

}  // namespace minigames::match3earlier
