/*
 * Waits at the object's trigger for a riding robot, hands `Type` to its `BonusDistributor` and
 * destroys the object.
 */
#include "game/minigames/runner/bonuses/Bonus.h"

#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/runner/bonuses/BonusDistributor.h"
#include "game/minigames/runner/hero/Follower.h"
#include "game/minigames/runner/hero/HeroTag.h"

namespace minigames::runner {

COMPONENT(Bonus)

void Bonus::OnStart() {
  auto ridingRobotCame = Owner().GetComponent<Trigger>()->Entered().Where([](const Ref<Collider>& collider) {
    auto hero = HeroTag::Of(collider);
    return hero && hero->Follower->IsMoving();
  });
  // `First` comes after the filter, so a touch by a robot that stands doesn't use up the only
  // turn.
  AddTo(this, ridingRobotCame.First().Subscribe([this](const Ref<Collider>& collider) {
    HeroTag::Of(collider)->Bonuses->Distribute(Type);
    Owner().Destroy();
  }));
}

}  // namespace minigames::runner
