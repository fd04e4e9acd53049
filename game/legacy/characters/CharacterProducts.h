#pragma once

#include "game/legacy/products/RoamerProducts.h"

namespace content {
class RemoteTemplatePool;
}
namespace town::population {
class NavMeshesLogic;
}

namespace legacy {

class CharacterBehaviorEntity;
class CharactersEntity;
struct CharactersProvider;
class CharacterUnit;
class IBubbleTarget;

// The player's people on the region map. They come with the first open region, walk wherever the scene has surfaces for
// them, and go over zebras when these are open.
class CharacterProducts final : public RoamerProducts {
 public:
  struct Ctx {
    Ref<CharactersProvider> Provider;
    Services Products;
    Ref<ReadOnlyProperty<std::vector<std::string>>> OpenedRegions;
    // Has their models by their keys.
    Ref<content::RemoteTemplatePool> RemotePool;
    // Hears of each who has come and can have a bubble.
    Ref<Command<Ref<IBubbleTarget>>> OnBubbleTargetSpawned;
  };

  explicit CharacterProducts(Ctx ctx);

  // Of all who can have a bubble.
  const std::vector<Ref<IBubbleTarget>>& BubbleTargets() const { return _bubbleTargets; }

 private:
  void PopulateRegions();
  void AddMinds();
  void Spawn(const api::ProductData& product, bool isInitial) override;
  Task<> SpawnCharacter(api::ProductData product, bool isInitial);
  void AddBubbleTarget(const CharacterUnit& unit);
  std::optional<int64_t> FindTapped(const Ref<Object>& tapped) const override;
  void Focus(Vec3 position) const;

  Ctx _ctx;
  // Once there is ground.
  Ref<town::population::NavMeshesLogic> _ground;
  Ref<CharactersEntity> _characters;
  Ref<CharacterBehaviorEntity> _minds;
  std::vector<Ref<IBubbleTarget>> _bubbleTargets;
};

}  // namespace legacy
