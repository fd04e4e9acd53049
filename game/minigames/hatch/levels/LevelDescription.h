#pragma once

#include "engine/base/WeakRef.h"
#include "engine/scene/Component.h"

namespace engine {
class ModelRenderer;
class ParticleRenderer;
}  // namespace engine

namespace minigames::hatch {

class ItemSpawner;
class Luke;
class NewPack;
class Round;

// The root of a level: the hatch, and the room into which its things fall. All levels begin with the same one.
class LevelDescription final : public Component {
 public:
  Ref<hatch::Luke> Luke;
  Ref<ItemSpawner> Spawner;
  Ref<NewPack> Pack;
  Ref<ParticleRenderer> Stars, Puff;
  // Keeps the heap away from the hatch until all have fallen.
  Ref<SceneObject> Blocker;

  // On which the things lie.
  Ref<ModelRenderer> Mat;
  // What is played in it now.
  WeakRef<hatch::Round> Round;

  void Fields(engine::Fields& f) override;

  // A new colour shows the player that they have come far.
  void ChooseMat(int level);
};

}  // namespace minigames::hatch
