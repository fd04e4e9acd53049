/*
 * Feeds products by hand to the code that puts people on the region map, and looks at the
 * character views that appear in the world. Start wires that code to the commands of the Traffic
 * member, so a test speaks to it by executing those commands and then running frames. The tests
 * cover who appears and when, and where people may stand on the roads.
 */
#include "game/legacy/characters/CharacterProducts.h"

#include "game/legacy/characters/CharactersProvider.h"
#include "game/legacy/characters/units/CharacterView.h"
#include "game/legacy/traffic/test/TestTraffic.h"

namespace legacy {

using testing::ElementsAre;

namespace {

api::ProductData Person(int64_t id) { return {.Id = id, .MetaData = {.MetaType = "PERSON"}}; }

struct MapPeopleTest : testing::Test {
  void Start() {
    // The task is complete on return, so no template in these tests has to be waited for.
    auto load = [](std::string key) { return Task<Ref<SceneObject>>::Done(New<SceneObject>(key)); };
    AddTo(Game, New<CharacterProducts>({
                    .Provider = The<Assets>().Load<CharactersProvider>("config/legacy/CharactersProvider"),
                    .Products = {Traffic.Initial, Traffic.Bought, Traffic.Tapped, Traffic.BuildMode,
                                 [this](const api::ProductData& product) { Traffic.Cards.push_back(product.Id); }},
                    .OpenedRegions = Traffic.OpenedRegions,
                    .RemotePool = AddTo(Game, New<content::RemoteTemplatePool>(load, nullptr)),
                    .OnBubbleTargetSpawned = AddTo(Game, New<Command<Ref<IBubbleTarget>>>()),
                }));
  }
  static std::vector<Ref<CharacterView>> People() { return The<World>().FindAll<CharacterView>(); }

  TestGame Game;
  TestTraffic Traffic{Game};
};

}  // namespace

TEST_F(MapPeopleTest, TheyComeWithTheFirstRegionAndWhenTheyAreBought) {
  Traffic.Start({});
  Start();
  Traffic.Initial->Execute({TestTraffic::Product(1)});
  Traffic.Initial->Execute({Person(2), Person(3)});
  Game.Frame();
  EXPECT_EQ(People().size(), 0u);
  // Of the products 1 to 4 only the three persons get a view, and the two that came before the
  // region was opened are not lost.
  Traffic.OpenedRegions->Set({"CENTER"});
  Traffic.Bought->Execute(Person(4));
  Game.Frame();
  ASSERT_EQ(People().size(), 3u);
  Traffic.Tapped->Execute(People().back());
  EXPECT_THAT(Traffic.Cards, ElementsAre(4));
  // 2, 3 and 4 are repeated and gain no second view, so the count grows from 3 to 4 by product 5
  // alone.
  Traffic.Initial->Execute({Person(2), Person(3), Person(4), Person(5)});
  Game.Frame();
  EXPECT_EQ(People().size(), 4u) << "The last one was won";
}

TEST_F(MapPeopleTest, TheyKeepToThePavementsAndCrossOnlyAtZebras) {
  Traffic.Start({"CENTER"});
  Start();
  std::vector<api::ProductData> people;
  for (int id = 1; id <= 8; ++id) people.push_back(Person(id));
  Traffic.Initial->Execute(people);
  int crossings = 0;
  for (int second = 0; second < 90; ++second) {
    Game.Run(1);
    for (auto& person : People()) {
      // Folds the four quadrants into one: (-1, 0, 6) becomes (1, 0, 6), whose smaller side 1 is
      // on the road and whose larger side 6 lies within the allowed 4.5 to 7.3.
      Vec3 place = glm::abs(person->GetTransform().Position());
      if (std::min(place.x, place.z) > 2.6f) continue;
      ++crossings;
      EXPECT_NEAR(std::max(place.x, place.z), 5.9f, 1.4f) << "in the middle of the road";
    }
  }
  // Counts sightings, one per person and second, and keeps the test from passing when nobody has
  // crossed.
  EXPECT_GT(crossings, 5);
}

}  // namespace legacy
