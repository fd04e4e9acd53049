/*
 * Checks the exact texts the JSON sender hands to its callback. Nine reports are made and seven
 * events expected, in the order of the calls.
 */
#include "game/minigames/merge/analytics/LegacyAnalyticsEntity.h"

#include "engine/test/TestGame.h"

namespace minigames::merge {

TEST(MergeLegacyAnalytics, SendEachReportAsAnEventWithItsText) {
  TestGame game;
  std::vector<std::string> sent;
  // Name and text are joined by a space, so an event without values ends in one.
  auto send = [&](const std::string& name, const std::string& json) { sent.push_back(name + " " + json); };
  auto sender = New<LegacyAnalyticsEntity>({.LegacySendAnalyticsEvent = send});
  auto on = [](const char* metaId) { return BoardItemNetworkState{.Item = {.MetaId = metaId}}; };

  sender->SendMergeGameStarted(5, {on("a"), on("b"), on("a")});
  // An empty next item is still a next item and gives "none"; the missing one in the following
  // call gives "recharging".
  sender->SendGeneratorUsed("g", {}, "", false, 4);
  sender->SendGeneratorUsed("g", "a", {}, false, 3);
  sender->SendOrderClaimed({.MetaId = "o", .Items = {{"a"}, {"b"}}, .Rewards = {{"x"}, {"x"}, {"y"}}, .BoxId = "Park"});
  sender->SendBorderFull();
  // Leaves no trace in the list because the id is empty.
  sender->SendItemsCombined("");
  sender->SendNetworkUserSync(2.9f);
  sender->SendNetworkError({}, "oops", {});
  // Leaves none either, since no typed analytics was given.
  sender->SendOrderIsIncompletable("a", "o", {}, {});
  EXPECT_THAT(sent,
              testing::ElementsAre(
                  R"(merge_game_start {"energy":5,"board_items":{"a":2,"b":1}})",
                  R"(merge_game_generator_used {"generator_id":"g","item":"","energy":4,"new_state":"none"})",
                  R"(merge_game_generator_used {"generator_id":"g","item":"a","energy":3,"new_state":"recharging"})",
                  R"(merge_game_order_claimed {"box_id":"Park","id":"o","items":["a","b"],"rewards":{"x":2,"y":1}})",
                  "merge_game_board_full ", R"(merge_network_user_sync {"duration":2900})",
                  R"(merge_network_error {"http_code":null,"server_code":"oops","client_reason":null})"));
}

}  // namespace minigames::merge
