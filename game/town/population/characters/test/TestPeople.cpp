/*
 * Prepares the settings for a character entity under test: real configuration and models, with
 * trade answers that agree at once. The constructor loads a model for each person and adds the
 * person to the settings, but creates no entity; that is left to Start, so a test can still change
 * things in between.
 */
#include "game/town/population/characters/test/TestPeople.h"

#include "engine/assets/Assets.h"
#include "engine/files/GameFolder.h"
#include "engine/test/Await.h"
#include "game/town/map/test/TestTown.h"

namespace town::population {

// Settings copies references such as IsVisible and Purchase, so these members must stay declared
// before it in the class, as members are initialized in the order of declaration.
TestPeople::TestPeople(TestGame& game, int count)
    : Settings{
          .Config = The<Assets>().Load<CharactersConfig>("config/town/CharactersConfig"),
          .AssetLoader = AddTo(game, New<content::KeyedAssetLoader>()),
          .RefreshNavMeshes = New<Command<>>(),
          .IsCharactersVisible = IsVisible,
          .IsCharactersPaused = IsPaused,
          .WorldEvent = WorldEvent,
          .SceneClick = SceneClick,
          .MapItemClick = New<Command<Ref<data::MapItem>>>(),
          .Trade = {.Purchasing = {Purchase, [](auto) { return Task<bool>::Done(true); }, New<Property<bool>>()},
                    .SellMapItem = Sell,
                    .RequestSell = [](int64_t) { return Task<bool>::Done(true); },
                    .SetInputLocked = New<Command<bool>>(),
                    .OpenHud = New<Command<>>(),
                    .ClaimPurchaseReward = New<Command<map::PurchaseRewardEvent>>(),
                    .MapItemPurchased = New<Command<>>(),
                    .MapItemSold = New<Command<>>()},
          .CharactersTransforms = New<CharactersTransforms>(),
          .ShowEmoji = New<Command<EmojiConfig>>(),
      } {
  The<Assets>().AddFolder(MadeFolder() / "catalogs/tovnik2_citizens");
  auto keys = map::ModelKeysIn("characters");
  for (int id = 0; id < count; ++id) {
    // The keys repeat when there are more people than models: with 5 keys, id 7 gets number 2.
    auto& key = keys[id % keys.size()];
    // Waits for the model, because the entity expects those of its initial characters to be
    // loaded.
    Await(game, Settings.AssetLoader->LoadAssetAsync<SceneObject>(key));
    Settings.Characters.push_back(MakePerson(id, key));
  }
}

Ref<data::PersonMapItem> MakePerson(int64_t id, std::string assetKey) {
  auto person = New<data::PersonMapItem>();
  person->Id = id;
  person->Meta = New<data::PersonMeta>();
  person->Meta->AssetKey = std::move(assetKey);
  return person;
}

}  // namespace town::population
