#pragma once

#include "engine/collide/Collider.h"

namespace engine {
class ParticleRenderer;
}

namespace minigames::frame {
class Face;
}

namespace minigames::runner {

class BonusDistributor;
class BoxMultiplier;
class BoxPicker;
class Follower;
class HorizontalMovementHero;
class Shield;
class SpawnBox;

// The robot, for all that it meets on the road. It is on the object with the collider that they notice.
class HeroTag final : public Component {
 public:
  // The robot to which a collider belongs, if it does.
  static Ref<HeroTag> Of(const Ref<Collider>& collider);

  Ref<runner::Follower> Follower;
  Ref<HorizontalMovementHero> Movement;
  Ref<runner::BoxPicker> BoxPicker;
  Ref<runner::SpawnBox> SpawnBox;
  Ref<BonusDistributor> Bonuses;
  Ref<runner::BoxMultiplier> BoxMultiplier;
  Ref<runner::Shield> Shield;
  Ref<frame::Face> Face;
  // Fly for each meal, and when there are enough boxes.
  Ref<ParticleRenderer> Sparks, Stars;

  void Fields(engine::Fields& f) override;
};

}  // namespace minigames::runner
