#pragma once

#include "engine/test/TestGame.h"
#include "game/town/population/characters/CharactersEntity.h"

namespace town::population {

// The town's characters with the game's own settings and models, and nothing around them.
struct TestPeople {
  // So many are there from the start, with ids from 0 on.
  TestPeople(TestGame& game, int count);

  // Until then the settings can be changed; they lack the surfaces.
  void Start(TestGame& game) { Entity = AddTo(game, New<CharactersEntity>(Settings)); }

  Ref<CharacterUnitEntity> Unit(int64_t id) const { return Entity->Units().Get(id); }
  Vec3 PlaceOf(int64_t id) const { return Unit(id)->View()->GetTransform().Position(); }
  std::string_view Doing(int64_t id) const { return Unit(id)->Behavior().Decisions().ActiveBehavior()->Value(); }

  Ref<Property<bool>> IsVisible = New<Property<bool>>(true);
  Ref<Property<bool>> IsPaused = New<Property<bool>>(false);
  Ref<Command<CharacterWorldEvent>> WorldEvent = New<Command<CharacterWorldEvent>>();
  Ref<Command<ClickInteraction>> SceneClick = New<Command<ClickInteraction>>();
  Ref<Command<map::PurchaseConfig>> Purchase = New<Command<map::PurchaseConfig>>();
  Ref<Command<Ref<data::MapItem>>> Sell = New<Command<Ref<data::MapItem>>>();
  CharactersEntity::Ctx Settings;
  Ref<CharactersEntity> Entity;
};

Ref<data::PersonMapItem> MakePerson(int64_t id, std::string assetKey);

}  // namespace town::population
