/*
 * Declares the owner of the town's characters. What it needs comes in one Ctx, taken by value, so
 * changing the caller's copy after construction has no effect on the entity. Callers reach single
 * characters by id through Units(), while Spawn makes a unit from a map item and is told whether
 * that one is a newcomer.
 */
#pragma once

#include "game/town/input/Interactions.h"
#include "game/town/population/characters/CharacterUnitsLogic.h"
#include "game/town/population/trade/TradeServices.h"

namespace town {
class ICameraControl;
}

namespace town::population {

// The people and animals that stroll through the town: those that the player has, and those who are bought and sold.
class CharactersEntity final : public BaseDisposable {
 public:
  struct Ctx {
    // Their models are loaded.
    std::vector<Ref<data::PersonMapItem>> Characters;
    Ref<CharactersConfig> Config;
    Ref<content::KeyedAssetLoader> AssetLoader;

    // A function and not a list, so that the surfaces can be asked for again once the town has
    // changed.
    std::function<std::vector<Ref<INavSurfaceView>>()> GetAllNavSurfaces;
    Observable<> RefreshNavMeshes;
    Ref<ReadOnlyProperty<bool>> IsCharactersVisible;
    Ref<ReadOnlyProperty<bool>> IsCharactersPaused;
    Observable<CharacterWorldEvent> WorldEvent;

    Observable<ClickInteraction> SceneClick;
    Ref<Command<Ref<data::MapItem>>> MapItemClick;
    TradeServices Trade;
    Ref<ICameraControl> CameraControl;

    Ref<population::CharactersTransforms> CharactersTransforms;
    Ref<Command<EmojiConfig>> ShowEmoji;
  };

  explicit CharactersEntity(Ctx ctx);

  const CharacterUnitsLogic& Units() const { return *_units; }

 private:
  void AddUnits();
  void AddTrade();
  Ref<CharacterUnitEntity> Spawn(Ref<data::PersonMapItem> mapItem, bool isNew);
  Task<> FocusPurchased(Ref<Transform> target);
  void OnClick(const ClickInteraction& click);

  Ctx _ctx;
  Ref<NavMeshesLogic> _navMeshes;
  Ref<CharacterUnitsLogic> _units;
};

}  // namespace town::population
