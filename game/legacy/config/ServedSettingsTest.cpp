/*
 * Checks three things that servers may change: the list of pages, the content catalogs and the
 * quality level. Each test pairs a usable answer with a failed or empty one, to show what stays in
 * force when the servers are of no help.
 */
#include "engine/device/Machine.h"
#include "engine/draw/Quality.h"
#include "engine/streams/MessageBroker.h"
#include "game/analytics/older/TechAnalyticMetricData.h"
#include "game/api/test/ApiFixture.h"
#include "game/legacy/config/catalogs/CatalogsEntity.h"
#include "game/legacy/config/quality/PerformanceQualityManager.h"
#include "game/legacy/config/urls/TovnikUrlsEntity.h"

namespace legacy {

// What the older town has by itself, and what its servers change about that.
struct ServedSettingsTest : api::ApiFixture {};

TEST_F(ServedSettingsTest, AListOfPagesTakesThePlaceOfTheOwnOneAsAWhole) {
  auto own = TovnikUrlsEntity::Urls();
  Game.ExpectError("TransportFailure");
  Servers->Answer("Debug/TovnikUrlsConfig.json", "", 404);
  AddTo(Game, New<TovnikUrlsEntity>({.IsTesting = true}));
  Game.Frame();
  EXPECT_EQ(TovnikUrlsEntity::Urls(), own);
  EXPECT_NE(own->PigeonUrl, "");

  Servers->Answer("Production/TovnikUrlsConfig.json", R"({"termsUrl": "t"})");
  // The entity is disposed before the next frame runs, and the served list is still expected to be
  // in place afterwards.
  AddTo(Game, New<TovnikUrlsEntity>({.IsTesting = false}))->Dispose();
  Game.Frame();
  EXPECT_EQ(TovnikUrlsEntity::Urls()->TermsUrl, "t");
  // An address that the served list leaves out becomes empty and is not filled from the own list.
  EXPECT_EQ(TovnikUrlsEntity::Urls()->PigeonUrl, "");
}

TEST_F(ServedSettingsTest, CatalogsStayWhenTheNextListIsNone) {
  auto catalogs = AddTo(Game, New<CatalogsEntity>());
  Servers->Answer("content-catalogs",
                  R"([{"id": "main", "contentVersion": "7", "catalogUrl": "https://c.test/{0}/{1}"}])");
  EXPECT_TRUE(Await(Game, catalogs->LoadCatalogs()));
  Game.ExpectError("Exception: no catalogs available");
  // The empty list logs the expected error, while the 404 only logs a warning. Both must answer
  // false and leave the first list in use.
  for (auto& [body, status] : {std::pair("[]", 200), {"", 404}}) {
    Servers->Answer("content-catalogs", body, status);
    EXPECT_FALSE(Await(Game, catalogs->LoadCatalogs()));
  }
  // One good load and two bad ones make three, so a failed load is not repeated by the entity
  // itself.
  EXPECT_EQ(Servers->Count("content-catalogs"), 3);
  // The version takes the place of {0}, here the listed "7" and below the "189" that is passed;
  // the platform takes that of {1}.
  EXPECT_EQ(catalogs->GetCatalogUrl("main"), "https://c.test/7/Android");
  EXPECT_EQ(catalogs->GetCatalogUrl("main", "189"), "https://c.test/189/Android");
  EXPECT_FALSE(catalogs->Has("main_alt"));
  EXPECT_THROW(catalogs->GetCatalogUrl("main_alt"), std::out_of_range);
}

TEST_F(ServedSettingsTest, TheMachineIsJudgedAsTheBackendWantsItOrElseByTheOwnRules) {
  The<Machine>().SetMemoryInMegabytes(9000);
  std::vector<std::string> tiers;
  // Subscribed before the manager exists, so that no metric is missed.
  AddTo(Game, The<MessageBroker>().Receive<analytics::TechAnalyticMetricData>().Subscribe(
                  [&](auto& metric) { tiers.push_back(metric.Key + metric.Val); }));
  auto quality = AddTo(Game, New<PerformanceQualityManager>());
  Game.ExpectError("ApiPerformanceSettings return 500");
  Servers->Answer("v1/performance-settings", "", 500);
  Await(Game, quality->LoadSettings());
  EXPECT_EQ(The<Quality>().CurrentLevel(), 2);

  // The 9000 MB set above are less than 10000, so this tier applies and level 1 replaces the 2 of
  // the own rules.
  Servers->Answer("v1/performance-settings", R"({"deviceTiers": [
      {"tierName": "all", "memLessThanMb": 10000, "correspondingQualityLevel": 1}]})");
  Await(Game, quality->LoadSettings());
  EXPECT_EQ(The<Quality>().CurrentLevel(), 1);
  EXPECT_THAT(tiers, testing::ElementsAre("tier2", "tier1"));
}

}  // namespace legacy
