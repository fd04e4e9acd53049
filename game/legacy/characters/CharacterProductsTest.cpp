#include "game/legacy/characters/CharacterProducts.h"

#include "engine/assets/Assets.h"
#include "engine/navigation/test/SketchedGround.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/town/population/library/units/CharacterUnit.h"
#include "game/town/population/library/units/CharacterView.h"
#include "game/town/population/library/units/CharactersEntity.h"

namespace legacy {

using namespace town::population::library;
using testing::ElementsAre;

namespace {

struct PlainViews final : Object, IViewBuilder<CharacterView> {
  Task<Ref<CharacterView>> SpawnAsync(std::string) override {
    auto view = Instantiate(The<Assets>().Load<CharacterView>("widgets/Stroller"));
    view->AssignAssetView(New<SceneObject>("model"));
    co_return view;
  }
  void Release(const Ref<CharacterView>& view) override { view->Owner().Destroy(); }
};

api::ProductData Product(int64_t id, std::string metaType) { return {.Id = id, .MetaData = {.MetaType = metaType}}; }

}  // namespace

TEST(MapCharacterProducts, EachOfThePlayersPeopleIsOnTheMapUntilTheyAreGone) {
  TestGame game;
  SketchedGround ground{{"##########"}};
  ground.Bake();
  auto characters = AddTo(
      game,
      New<CharactersEntity>({nullptr, New<PlainViews>(), {}, New<Property<bool>>(true), {{{2, 2}, {0.5f, 0.5f}}}}));
  auto initial = New<Command<std::vector<api::ProductData>>>();
  auto bought = New<Command<api::ProductData>>();
  auto tapped = New<Command<Ref<Object>>>();
  std::vector<int64_t> cards;
  auto people = AddTo(game, New<CharacterProducts>({
                                .Products = {initial, bought, tapped, New<Property<core::legacy::BuildModeType>>(),
                                             [&](const api::ProductData& product) { cards.push_back(product.Id); }},
                                .Characters = characters,
                                .GetRandomPointNav = [] { return Vec3(5, 0, 0.5f); },
                            }));
  auto count = [&] {
    game.Frame();
    return The<World>().FindAll<CharacterView>().size();
  };
  initial->Execute({Product(1, "VEHICLE")});
  EXPECT_EQ(count(), 0u);
  initial->Execute({Product(1, "PERSON"), Product(2, "PERSON")});
  bought->Execute(Product(3, "PERSON"));
  EXPECT_EQ(count(), 3u);

  tapped->Execute(characters->TryGetCharacterUnit(2)->View());
  EXPECT_THAT(cards, ElementsAre(2));
  people->RemoveProduct(2);
  EXPECT_EQ(count(), 2u);
  people->RemoveProduct(2);
  game.ExpectError("Character with productId 2 not found");
  people->Dispose();
  EXPECT_EQ(count(), 0u);
}

}  // namespace legacy
