/*
 * Ends a run when the robot enters the trigger at the line. `Cross` steers it beside the table and
 * decides by `CollectedEnough`: a loss is announced at once, while a win hands over to the table
 * and is announced, with confetti, only when the table has finished.
 */
#include "game/minigames/runner/finish/Finish.h"

#include "engine/camera/CameraShot.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/SoundEmitter.h"
#include "game/minigames/frame/looks/Face.h"
#include "game/minigames/runner/backpack/BoxPicker.h"
#include "game/minigames/runner/backpack/MovementBox.h"
#include "game/minigames/runner/finish/MoveBoxesTable.h"
#include "game/minigames/runner/hero/Follower.h"
#include "game/minigames/runner/hero/HeroTag.h"
#include "game/minigames/runner/hero/HorizontalMovementHero.h"

namespace minigames::runner {

COMPONENT(Finish)

void Finish::Fields(engine::Fields& f) {
  f("Table", Table);
  f("FinalShot", FinalShot);
  f("Confetti", Confetti);
}

void Finish::OnStart() {
  auto robotCame = Owner().GetComponent<Trigger>()->Entered().Where(
      [](const Ref<Collider>& collider) { return bool(HeroTag::Of(collider)); });
  // `First` lets one crossing count, even if more of the robot's colliders enter.
  AddTo(this, robotCame.First().Subscribe([this](const Ref<Collider>& collider) { Cross(*HeroTag::Of(collider)); }));
  AddTo(this, Table->Finished().Subscribe([this] {
    Confetti->Play();
    _totallyFinished.OnNext(true);
  }));
}

void Finish::Cross(const HeroTag& hero) {
  constexpr float BesideTheTable = 0.96f, Long = 60;
  constexpr int Foremost = 11;
  hero.Movement->DriveTo(BesideTheTable);
  hero.Follower->MotionSound->Stop();
  hero.Face->Show(hero.BoxPicker->CollectedEnough() ? frame::Mood::Happy : frame::Mood::Scared, Long);
  _isWon = hero.BoxPicker->CollectedEnough();
  // Nothing further happens on a loss, so neither the final shot nor the table is set going.
  if (!_isWon) return _totallyFinished.OnNext(false);

  Ref<Transform> top = &hero.BoxPicker->GetLastBox()->GetTransform();
  FinalShot->Follow = top;
  FinalShot->LookAt = top;
  FinalShot->Priority = Foremost;
  Table->PrepareMove(hero);
}

}  // namespace minigames::runner
