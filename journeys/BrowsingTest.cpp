/*
 * Browses the shop's categories: sorting, filtering, opening a card and returning, and swiping on
 * to the next category. What is listed is judged by the badges and names of the cards in the grid,
 * so each change of a filter is followed by a pause before they are read.
 */
#include "journeys/player/Player.h"

namespace journeys {

namespace {

void OpenTheShop(Player& player) {
  player.WaitFor("Hud/Player");
  player.Wait(1s);
  player.Tap("Hud/Shop");
}

// Of one of the three cards at the top.
std::string BadgeOf(Player& player, int card) {
  return player.Read(fmt::format("ShopCategory/Grid12/Card{}/Status/Label", card));
}

}  // namespace

TEST(ShopBrowsing, ACategoryIsSortedAndFilteredAndKeepsThatBehindACard) {
  Player player("settler");
  OpenTheShop(player);
  player.Tap(Text("Town").In("ShopDashboard"));
  player.Tap("Filters/Cheap");
  player.Wait(1s);
  EXPECT_EQ(BadgeOf(player, 1), "Free");
  player.Tap("Filters/Expensive");
  player.Wait(1s);
  // Compares the first card with the third. Both badges have to be numbers here, as stoi throws on
  // a text like "Free".
  EXPECT_GT(std::stoi(BadgeOf(player, 1)), std::stoi(BadgeOf(player, 3)));
  player.Picture("shop/category");

  std::string dearest = player.Read("ShopCategory/Grid12/Card1/Name");
  // Pulls the row of filters to the left to bring Park within reach.
  player.Drag("Filters/Character", {-250, 0});
  player.Tap("Filters/Park");
  player.Wait(1s);
  std::string dearestPark = player.Read("ShopCategory/Grid12/Card1/Name");
  EXPECT_NE(dearestPark, dearest);

  player.Tap("ShopCategory/Grid12/Card1");
  player.WaitFor(Text(dearestPark).In("ShopCards"));
  player.Tap("BackButton/Button");
  EXPECT_EQ(player.Read("ShopCategory/Grid12/Card1/Name"), dearestPark);
}

TEST(ShopBrowsing, OnATabletInKazakhASwipeLeadsToTheNextCategory) {
  Player player("settler", {.Language = "kk", .Screen = {1024, 768}});
  OpenTheShop(player);
  player.Tap(Text("Қала").In("ShopDashboard"));
  // A thumb goes in an arc. The new list stands still all the same, so it takes the next tap.
  player.Drag("ShopCategory/Grid12/Card1", {-200, 60});
  player.Wait(0.3s);
  player.Game().Tap({400, 330});
  player.WaitFor("ShopCards");
  player.Tap("BackButton/Button");
  // Back leads to the category that the opened card came from. The next one's header shows that
  // the tap hit the new list and not the old.
  player.WaitFor(Text("Кино, музыка, жәрмеңкелер").In("ShopCategory/Header"));
  player.Wait(1s);
  player.Picture("shop/category-tablet");
}

}  // namespace journeys
