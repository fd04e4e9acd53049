#pragma once

#include "engine/random/Random.h"
#include "engine/scene/Component.h"

namespace engine {
class ScenePath;
}

namespace minigames::hatch {

class Interactive;

// Lets the things of a level fall into the room, each of them twice and all in another order each time.
class ItemSpawner final : public Component {
 public:
  // What all have in common; each gets the model of its name.
  Ref<Interactive> Template;
  // Where they begin to fall, evenly spread.
  Ref<ScenePath> Path;

  void Fields(engine::Fields& f) override;

  std::vector<Ref<Interactive>> Spawn(const std::vector<std::string>& names, Random& random);
  // One of them, below this object.
  Ref<Interactive> Make(const std::string& name, float scale, Vec3 place, Quat rotation);
};

}  // namespace minigames::hatch
