/*
 * Tests how the decors of a type are counted and how the count is drawn. The first test drives
 * DecorTypeStatsLogic through its input properties and the mining data, and gathers what it
 * publishes in one string. The second gives looks to a loaded DecorTypeCounterUiView and checks
 * the colour of its background.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Instantiate.h"
#include "game/legacy/decor/DecorConfigPack.h"
#include "game/legacy/decor/DecorTypeCounterUiView.h"
#include "game/legacy/decor/DecorTypeStatsLogic.h"
#include "game/legacy/districts/test/DistrictsFixture.h"

namespace legacy {

using DecorTest = DistrictsFixture;

TEST_F(DecorTest, CountsTheTypeInHandInTheChosenRegionAndTellsOfChangesOnly) {
  auto region = New<Property<std::string>>(), type = New<Property<std::string>>();
  auto stats = New<Property<std::optional<DecorTypeStats>>>();
  std::string told;
  AddTo(Game, stats->Changes().Subscribe(
                  [&](auto& now) { told += now ? fmt::format("{}/{} ", now->CurrAmount, now->MaxAmount) : "none "; }));
  AddTo(Game, New<DecorTypeStatsLogic>({.Configs = The<Assets>().Load<DecorConfigPack>("config/legacy/DecorConfigPack"),
                                        .Region = region,
                                        .DecorType = type,
                                        .Mining = Mining,
                                        .Stats = stats}));
  region->Set("CENTER");
  type->Set("TOVNIK");
  Game.Frame();
  EXPECT_EQ(told, "") << "Nothing is known of the region";
  Tell({{"CENTER", "REWARD_ISSUED"}});
  Update();
  // The second update leaves the count as it is, so "3/8 " must be told once.
  Update();
  EXPECT_EQ(told, "3/8 ");
  // Both are set before the next frame, so the logic counts once for the two and tells a single
  // "none".
  type->Set("SOMETHING");
  type->Set("");
  Game.Frame();
  EXPECT_EQ(told, "3/8 none ");
}

TEST(DecorTypeCounter, FillsWithTheTypesColourOnceAllAreThere) {
  TestGame game;
  auto counter = Instantiate(The<Assets>().Load<DecorTypeCounterUiView>("legacy/decor/Counter"));
  auto back = counter->Owner().GetComponent<Image>();
  constexpr Color White{1, 1, 1, 1}, Red{1, 0, 0, 1};
  counter->SetLook({.CurrAmount = 2, .MaxAmount = 3, .Color = Red}, true);
  EXPECT_EQ(back->GetColor(), White);
  // With 3 of 3 the background takes the type's colour, but by a tween, so the game has to run
  // until that ends.
  counter->SetLook({.CurrAmount = 3, .MaxAmount = 3, .Color = Red}, false);
  game.Run(1);
  EXPECT_EQ(back->GetColor(), Red);
}

}  // namespace legacy
