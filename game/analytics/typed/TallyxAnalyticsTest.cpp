/*
 * Calls the typed reporting methods on a recording double and compares each event's name and its
 * exact JSON text. Comparing text checks the order of members, explicit nulls and number formats
 * as well as the values. `expect` looks only at the latest report, so it has to follow its call
 * directly.
 */
#include "game/analytics/typed/TallyxAnalytics.h"

#include "game/analytics/test/RecordedAnalytics.h"

namespace analytics {

TEST(TallyxAnalytics, SendsTheParametersInTheirOrderAndThenTheStamp) {
  auto reports = New<RecordedAnalytics>();
  auto tallyx = reports->GetTallyx();
  // `members` is what stands between the opening brace and `_meta`, so it ends with a comma unless
  // it is empty.
  auto expect = [&](std::string_view name, std::string members) {
    EXPECT_EQ(reports->Names().back(), name);
    EXPECT_EQ(reports->Last(), "{" + members + R"("_meta":{"event":{"version":1},"interfaces":{}}})");
  };

  tallyx->MergeBoardFullShowed();
  expect("Merge.Board.Full.Showed", "");

  tallyx->MergeGameShowed(Json::object(), 5);
  expect("Merge.Game.Showed", R"("board_items":{},"energy":5,)");

  // "z" before "a" shows that counts keep the order they were given in, and a missing box id is
  // written as null, not left out.
  tallyx->MergeOrderReceived(std::nullopt, "tea", std::vector<std::string>{"cup"}, Counts{{"z", 2}, {"a", 1}});
  expect("Merge.Order.Received", R"("box_id":null,"id":"tea","items":["cup"],"rewards":{"z":2,"a":1},)");

  tallyx->QuestsCardClickoutButtonClicked({.SpecId = "walk", .State = QuestsCardState::IN_PROGRESS},
                                          QuestsCardClickoutButtonClickedSource::MINI_GAMES);
  expect("Quests.Card.ClickoutButton.Clicked",
         R"("spec_id":"walk","state":"in_progress","category":null,"reward":null,"source":"mini-games",)");

  // The members of `Level` are written flat, ahead of `shuffles`, and those not set here appear as
  // 0.
  tallyx->MiniGamesMatch3WinScreenShowed({.Level = {.SessionId = "s", .Number = "7", .HooksSpent = 2}, .Shuffles = 1});
  expect("MiniGames.Match3.WinScreen.Showed",
         R"("mini_game_session_id":"s","level":"7","energy_cost":0,"moves_available":0,"moves_spent":0,)"
         R"("erasers_available":0,"brushes_available":0,"hooks_available":0,"erasers_spent":0,"brushes_spent":0,)"
         R"("hooks_spent":2,"play_time":0,"energy_available":0,"coins_available":0,"shuffles":1,)");

  // The id is larger than 32 bits can hold.
  tallyx->ShopPointsPaymentTapEarnGlintraPoints({.ShopItemId = 5'000'000'000, .PointsPrice = 1.5}, 0.25);
  expect("Shop.PointsPayment.Tap.EarnGlintraPoints",
         R"("shop_item_id":5000000000,"item_asset_key":null,"points_price":1.5,"user_points":0.25,)");
}

}  // namespace analytics
