#pragma once

#include "engine/streams/Command.h"
#include "game/legacy/characters/units/CharacterUnit.h"

namespace legacy {

// Spawns and keeps the characters of the region map, one for each product.
class CharactersEntity final : public BaseDisposable {
 public:
  struct Ctx {
    // Hears where a bought character has appeared. May be missing.
    Ref<Command<Vec3>> FocusCamera;
    Ref<IViewBuilder<CharacterView>> ViewBuilder;
    town::population::AnimationParams AnimationParamsProvider;
    Ref<ReadOnlyProperty<bool>> Update;
    legacy::MovementProvider MovementProvider;
  };

  explicit CharactersEntity(Ctx ctx);

  // Logs an error and answers nothing if the product has a character, or one is on its way.
  Task<Ref<CharacterUnit>> SpawnCharacter(int64_t productId, std::string assetKey, bool isInitialSpawn, Vec3 position,
                                          Vec3 direction);
  void ReleaseCharacter(int64_t productId);

  std::optional<int64_t> TryGetProductId(const Ref<CharacterView>& view) const;
  Ref<CharacterUnit> TryGetCharacterUnit(int64_t productId) const;

 private:
  Task<Ref<CharacterView>> BuildView(int64_t productId, std::string assetKey);
  void UpdateUnits();

  Ctx _ctx;
  tsl::ordered_map<int64_t, Ref<CharacterUnit>> _units;
  std::set<int64_t> _onTheirWay;
};

}  // namespace legacy
