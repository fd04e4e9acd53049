#pragma once

#include "engine/streams/Dictionary.h"
#include "game/town/population/characters/CharacterUnitEntity.h"
#include "game/town/population/characters/CharacterViewFactory.h"
#include "game/town/population/characters/behavior/CharacterWorldEvent.h"

namespace town::population {

// For each character that is in the town, by the id of its map item, what its model stands on.
using CharactersTransforms = Dictionary<int64_t, Ref<Transform>>;

// Keeps all characters of the town by the ids of their map items, lets them live, and tells them what happens nearby.
class CharacterUnitsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<CharacterViewFactory> ViewFactory;
    Ref<CharactersConfig> Config;
    Ref<WorldContext> World;
    Ref<CharactersTransforms> Transforms;
    Observable<CharacterWorldEvent> WorldEvent;
    Ref<Command<EmojiConfig>> ShowEmoji;
  };

  explicit CharacterUnitsLogic(Ctx ctx);

  // Its model must be loaded. A failure leaves nothing behind.
  Ref<CharacterUnitEntity> Create(Ref<data::PersonMapItem> mapItem, const CharacterSpawnConfig& spawn);
  void Remove(int64_t id);

  bool Contains(int64_t id) const { return _units.contains(id); }
  // Throws for one that isn't there.
  Ref<CharacterUnitEntity> Get(int64_t id) const { return _units.at(id); }
  // Empty for a view that is nobody's any more.
  Ref<CharacterUnitEntity> Find(const Ref<CharacterContainerView>& view) const;

  void SetVisible(bool isVisible);
  void SetPaused(bool isPaused);

 private:
  void Notify(const CharacterWorldEvent& event) const;
  void OnDispose() override;

  Ctx _ctx;
  tsl::ordered_map<int64_t, Ref<CharacterUnitEntity>> _units;
};

}  // namespace town::population
