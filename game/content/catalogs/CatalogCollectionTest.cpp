/*
 * Checks addresses from three sides: the patterns in a backend list, the joining of a setting's
 * parts, and the game's own settings file against every known name.
 */
#include "game/content/catalogs/CatalogCollection.h"

#include "engine/assets/Assets.h"
#include "engine/net/ContentServer.h"
#include "engine/test/TestGame.h"
#include "game/content/catalogs/CatalogNames.h"

namespace content {

TEST(CatalogCollection, FillsInThePatternsOfTheCatalogsThatItKnows) {
  // `Shop` differs from the known `shop` by its capital, so both entries are skipped and their
  // repetition does no harm.
  std::vector<data::ContentCatalog> list = {
      {"shop", "https://h/v{0}/{1}/shop_{0}.json", "12"}, {"Shop", "https://h/other"}, {"Shop", "https://h/other"}};
  auto catalogs = New<CatalogCollection>(list);
  EXPECT_EQ(catalogs->GetCatalogUrl("shop"), "https://h/v12/Android/shop_12.json");
  EXPECT_THROW(catalogs->GetCatalogUrl("Shop"), std::out_of_range);
  EXPECT_THROW(catalogs->GetCatalogUrl("districts"), std::out_of_range);

  list.push_back({"shop", "https://h/again"});
  EXPECT_THROW(New<CatalogCollection>(list), ArgumentError);
}

TEST(CatalogCollection, ASettingJoinsItsParts) {
  // A slash is added only where one is lacking, a rooted path replaces the host, and a blank host
  // counts as unset.
  std::pair<CatalogAsset, std::string> cases[] = {
      {{"shop", "https://h", "catalogs/", "7"}, "https://h/catalogs/7"},
      {{"shop", "https://h/", "", "7"}, "https://h/7"},
      {{"shop", "https://h", "/rooted", ""}, "/rooted"},
      {{"shop", " ", "", ""}, ""},
  };
  for (auto& [asset, url] : cases) EXPECT_EQ(asset.GetCatalogUrl(), url);
}

TEST(CatalogCollection, TheGamesOwnSettingsHaveEveryCatalogOnTheContentServer) {
  TestGame game;
  // The trailing slash must not be doubled in the addresses below.
  The<ContentServer>().SetAddress("https://content.test/");
  auto config = The<Assets>().Load<CatalogsConfig>("config/CatalogsConfig");
  config->Validate();
  auto catalogs = New<AssetsCatalogCollection>(config);
  for (auto name : CatalogNames::AvailableNames) {
    EXPECT_EQ(catalogs->GetCatalogUrl(name), fmt::format("https://content.test/catalogs/{}/latest", name));
  }
}

}  // namespace content
