/*
 * Shrinks its object to nothing after a delay and then destroys it.
 */
#include "game/minigames/rhythm/effects/FailSprite.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::rhythm {

COMPONENT(FailSprite)

void FailSprite::Fields(engine::Fields& f) {
  f("StartDelay", StartDelay);
  f("Lifetime", Lifetime);
}

void FailSprite::OnStart() {
  // With the default values it is gone after 0.3 + 0.3 = 0.6 seconds.
  ScaleTo(this, 0, Lifetime)->SetDelay(StartDelay)->OnComplete(this, [this] { Owner().Destroy(); });
}

}  // namespace minigames::rhythm
