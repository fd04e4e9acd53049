/*
 * Checks the choice of catalog versions by the addresses that are asked for. A faked backend lists
 * five catalogs, whose versions carry their ids, and the content server refuses everything. So
 * each Load fails on purpose, and the recorded requests are what the expectations look at.
 */
#include "game/legacy/root/TownResources.h"

#include "game/api/test/ApiFixture.h"
#include "game/content/sound/ISoundBanksLoader.h"
#include "game/legacy/maps/ContentMap.h"

namespace legacy {

namespace {

// Finishes at once, so that sounds have no say in the outcome.
struct NoSoundBanks final : Object, content::ISoundBanksLoader {
  Task<> Load(std::vector<std::string>) override { return Task<>::Done(); }
  void Unload() override {}
};

struct TownResourcesTest : api::ApiFixture {
  TownResourcesTest() {
    Json catalogs = Json::array();
    for (auto id : {"main", "main_alt", "tovnikShared", "tovnikShared_alt", "billboards"}) {
      catalogs.push_back({{"id", id},
                          {"catalogUrl", fmt::format("https://content.test/{}/{{0}}/", id)},
                          {"contentVersion", fmt::format("v-{}", id)}});
    }
    Servers->Answer("v1/content-catalogs", ToText(catalogs));
    Servers->Refuse("content.test");
  }

  // What it asks of the content server.
  std::vector<std::string> Load(std::set<std::string> toggles) {
    auto on = New<Property<bool>>(true), off = New<Property<bool>>(false);
    auto resources = AddTo(Game, New<TownResources>({
                                     .ContentMap = New<ContentMap>(),
                                     .SoundBanksLoader = New<NoSoundBanks>(),
                                     .GetFeatureEnabled = [=](auto& name) { return toggles.contains(name) ? on : off; },
                                 }));
    // A test calls this several times, and requests of an earlier call would otherwise be counted
    // again.
    Servers->Requests.clear();
    EXPECT_ANY_THROW(Await(Game, resources->Load()));
    std::vector<std::string> asked;
    for (auto& line : Servers->Requests) {
      auto& url = line->Request().Url;
      // The prefix is 21 characters long, so what remains starts with the catalog's id, as in
      // main/189/.
      if (url.starts_with("https://content.test/")) asked.push_back(url.substr(21));
    }
    Game.TakeErrors();
    return asked;
  }
};

}  // namespace

TEST_F(TownResourcesTest, TogglesChooseTheVersionsOfTheCatalogs) {
  using testing::Contains;
  using testing::StartsWith;
  auto asked = Load({});
  EXPECT_THAT(asked, Contains(StartsWith("main/189/")));
  EXPECT_THAT(asked, Contains(StartsWith("tovnikShared/v-tovnikShared/")));
  EXPECT_THAT(asked, Contains(StartsWith("billboards/v-billboards/")));

  // With the remote version on, the backend's v-main takes the place of the built-in 189.
  EXPECT_THAT(Load({"toggle-remote-content-version"}), Contains(StartsWith("main/v-main/")));
  // This toggle alone changes the shared catalog but not the main one. The path still says
  // tovnikShared, and just the version is that of the alternative.
  asked = Load({"toggle-get-exc-char-catalog"});
  EXPECT_THAT(asked, Contains(StartsWith("main/189/")));
  EXPECT_THAT(asked, Contains(StartsWith("tovnikShared/v-tovnikShared_alt/")));
  EXPECT_THAT(Load({"toggle-remote-content-version", "toggle-get-exc-char-catalog"}),
              Contains(StartsWith("main/v-main_alt/")));
}

}  // namespace legacy
