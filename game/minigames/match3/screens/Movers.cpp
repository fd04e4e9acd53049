/*
 * Turns pairs of markers into tweens of place, size and opacity. `Movers` starts those of its
 * members together and offers them as a single task.
 */
#include "game/minigames/match3/screens/Movers.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/Sounds.h"
#include "engine/tasks/Combine.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"

namespace match3 {

void Mover::Fields(engine::Fields& f) {
  f("StartRoot", StartRoot);
  f("EndRoot", EndRoot);
  f("Root", Root);
  f("MoveDuration", MoveDuration);
  f("Ease", Ease);
  f("RootImage", RootImage);
}

void Mover::Init() {
  if (!StartRoot) return;
  // An active marker gives an opacity of 1, an inactive one 0.
  if (RootImage) RootImage->SetAlpha(StartRoot->Owner().IsActive());
  if (!Root) return;
  Root->SetPosition(StartRoot->Position());
  Root->SetLocalScale(StartRoot->LocalScale());
}

Ref<Tween> Mover::Move() {
  Init();
  // An earlier motion would otherwise go on setting the same transform.
  Cancel(_moveSequence);
  // The markers move when the screen is turned on the way.
  auto go = [root = Root, start = StartRoot ? StartRoot : Root, end = EndRoot](float share) {
    root->SetPosition(glm::mix(start->Position(), end->Position(), share));
    root->SetLocalScale(glm::mix(start->LocalScale(), end->LocalScale(), share));
  };
  auto sequence = New<Sequence>()->Append(Tween::FromTo(Root, 0, 1, MoveDuration, go)->SetEase(Ease));
  // Joined rather than appended, so the fade runs beside the motion and ends with it.
  if (RootImage) sequence->Join(FadeTo(RootImage, EndRoot->Owner().IsActive(), MoveDuration)->SetEase(Ease));
  return _moveSequence = sequence;
}

void Movers::Fields(engine::Fields& f) {
  f("InitOnStart", InitsOnStart);
  f("Movers", Members);
  f("Sound", Sound);
}

void Movers::InitOnStart() {
  // This spares only the early placing: `Mover::Move` calls `Init` in any case.
  if (!InitsOnStart) return;
  for (auto& mover : Members) mover.Init();
}

Task<> Movers::Move() {
  if (!Sound.empty()) The<Sounds>().Play(Sound);
  std::vector<Ref<Tween>> motions;
  for (auto& mover : Members) motions.push_back(mover.Move());
  // The task is done when the longest motion is.
  return WhenAll(std::move(motions));
}

}  // namespace match3
