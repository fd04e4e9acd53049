/*
 * Buys a person, a fountain and a district in the shop and watches what the people of the town do
 * about it. Purchases go through taps, as a player would make them, while positions, speeds and
 * animations are read straight from the objects in the world. What needs a place is bought with
 * BuyTheOffer, placed on the map and finished with ConfirmAndReturn, in that order. Everybody()
 * searches the world anew at each call, so its result can differ from one step to the next.
 */
#include <gmock/gmock.h>

#include "engine/animation/Animator.h"
#include "engine/navigation/NavAgent.h"
#include "engine/scene/World.h"
#include "game/town/population/characters/CharacterContainerView.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

using Person = Ref<town::population::CharacterContainerView>;

constexpr int GrannyOffer = 302, FountainOffer = 104, NewMeadowsOffer = 1;

void BuyTheOffer(Player& player, int id, const std::string& price) {
  OpenOffer(player, id);
  player.Tap(Text(price).In("ShopCards/Buy"));
}

// Call this after a place has been picked. The shop button on the Hud is the sign that editing is
// over and the next offer can be opened.
void ConfirmAndReturn(Player& player) {
  ConfirmPlace(player);
  player.WaitFor("Hud/Shop");
}

std::vector<Person> Everybody() { return The<World>().FindAll<town::population::CharacterContainerView>(); }
Vec3 WhereIs(const Person& person) { return person->GetTransform().Position(); }
// Tells runners from walkers by the speed set on their agent. Exactly 2 does not count as
// hurrying.
bool Hurries(const Person& person) { return person->NavAgent->Speed > 2; }

}  // namespace

TEST(TownPeople, ABoughtGrannyLooksAroundWalksOffShowsHerCardAndStaysGoneWhenSold) {
  Player player("new");
  BuyTheOffer(player, GrannyOffer, "100");
  player.WaitFor("Hud/Shop");
  player.Wait(1s);
  player.Picture("people/newcomer");
  // One person lives here already, as the last check of this test shows, so the newcomer is
  // expected second in the order of FindAll.
  Person granny = Everybody().at(1);
  // Kept as a value, because she walks off and the wait below measures how far she is from here.
  Vec3 arrival = WhereIs(granny);
  EXPECT_EQ(player.Read("Hud/Coins"), "200");
  EXPECT_TRUE(granny->Animator->IsIn("LookAround"));
  EXPECT_LT(glm::distance(OnScreen(arrival), Vec2(187, 406)), 40);

  player.WaitUntil("she has walked off", [&] { return glm::distance(WhereIs(granny), arrival) > 3; });
  player.Picture("people/walking");
  // Her position is read at the moment of the tap, as she is walking, and the point is raised by
  // 0.6 to hit her above the ground.
  TapGround(player, WhereIs(granny) + Vec3(0, 0.6f, 0));
  player.WaitFor("MapItem/Bin");
  player.Wait(1s);
  player.Picture("people/card");
  player.Tap("MapItem/Bin");
  player.Tap("MapItem/Sell");
  player.WaitUntilGone("Characters/granny");
  // Lets go of the sold person, so that the test holds no reference into the town while it
  // restarts.
  granny = nullptr;
  player.Wait(4s);
  player.Restart();
  player.WaitForTheGame();
  EXPECT_EQ(Everybody().size(), 1u);
}

TEST(TownPeople, NeighborsRunToANewFountainAndPeopleCrossTheBridgeOfANewDistrict) {
  Player player("settler");
  auto districts = player.Servers().State()["Town"]["Districts"];
  // This edits a copy, which is then sent back whole. There must be at least one decoration, as
  // size() - 1 would wrap round on an empty list.
  districts[0]["Decors"].erase(districts[0]["Decors"].size() - 1);
  player.Servers().Change({{"Town", {{"Districts", districts}}}});

  BuyTheOffer(player, FountainOffer, "120");
  player.WaitFor("MapEditing/PickPlace/Header");
  player.Wait(1s);
  Vec3 fountain = CellAt({0, 0}, {10, 27});
  GoTo(player, fountain);
  TapGround(player, fountain);
  auto distanceOf = [&](const Person& person) { return glm::distance(WhereIs(person), fountain); };
  // Wherever the others are, one is across the street and one at the other end of the town.
  Everybody().at(0)->NavAgent->Warp(CellAt({0, 0}, {18.5f, 24}));
  // Both have to stand in place before the purchase is confirmed, since that is when people decide
  // to run. The first is 8.5 by 3 cells from the fountain, about 9 in all, and the second is in
  // another district.
  Everybody().at(1)->NavAgent->Warp(CellAt({0, -1}, {18.5f, 2}));
  ConfirmAndReturn(player);

  std::vector<Person> admirers;
  std::ranges::copy_if(Everybody(), std::back_inserter(admirers), Hurries);
  // Some must run, but not all. The test stops here if nobody does, as the wait for an admirer
  // could then never end well.
  ASSERT_THAT(admirers.size(), testing::AllOf(testing::Gt(0u), testing::Lt(Everybody().size())));
  for (auto& person : Everybody()) {
    // People nearer than 19 must hurry and those beyond 37 must not. Someone at 10 has to run,
    // someone at 40 has to walk, and someone at 25 is not checked.
    if (distanceOf(person) < 19 || distanceOf(person) > 37) EXPECT_EQ(Hurries(person), distanceOf(person) < 19);
  }
  player.WaitUntil("one admires it", [&] {
    return std::ranges::any_of(admirers,
                               [&](auto& one) { return !one->NavAgent->IsUnderWay() && distanceOf(one) < 4; });
  });
  player.Wait(2s);
  player.Picture("people/admiring");

  BuyTheOffer(player, NewMeadowsOffer, "200");
  player.WaitFor("MapEditing/PickSpot/Header");
  player.Wait(1s);
  // Nobody is in the world while a spot is being picked, so people have to be looked up again
  // afterwards.
  EXPECT_THAT(Everybody(), testing::IsEmpty());
  Vec3 middle = CellAt({1, 1}, {16, 16});
  GoTo(player, middle);
  player.Tap("DistrictSpots/Spot_1_1");
  ConfirmAndReturn(player);

  auto isThere = [&](const Person& person) { return glm::distance(WhereIs(person), middle) < 12; };
  // Long frames of a third of a second let 3000 of them cover up to 1000 seconds of game time. The
  // loop also ends at that limit, hence the check after it.
  for (int frame = 0; frame < 3000 && std::ranges::none_of(Everybody(), isThere); ++frame)
    player.Game().Frame(1.0f / 3);
  EXPECT_TRUE(std::ranges::any_of(Everybody(), isThere));
  player.Picture("people/new-district");
}

}  // namespace journeys
