/*
 * Checks that a catalog with an empty address is skipped with a logged error, so that the loading
 * still completes.
 */
#include "game/town/loading/SceneAssets.h"

#include "engine/test/Await.h"
#include "engine/test/TestGame.h"
#include "game/content/catalogs/ICatalogCollection.h"

namespace town {

TEST(SceneAssets, DoWithoutACatalogThatHasNoAddress) {
  struct Catalogs final : Object, content::ICatalogCollection {
    std::string GetCatalogUrl(std::string_view) const override { return ""; }
  };
  TestGame game;
  // The client and the progress flag stay null, as loading catalogs uses neither.
  auto assets = AddTo(game, New<SceneAssets>({.Catalogs = New<Catalogs>()}));
  Await(game, assets->LoadCatalogs({"shop"}));
  game.ExpectError("without the catalog shop");
}

}  // namespace town
