/*
 * Works on rewards that are already read: counts their capsules, describes them for analytics, and
 * passes their effect on to the parsers held by `ApiData`. The first two functions only look at
 * the reward; the last one changes what the game knows of the player.
 */
#include "game/api/rewards/RewardParserUtils.h"

#include "game/api/boosters/Match3ItemsParser.h"
#include "game/api/parsers/ApiData.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/screens/UserMenuParser.h"

namespace api::RewardParserUtils {

int CapsuleCount(const RewardData& reward) {
  auto amounts = {reward.ActionPoints, reward.Resources, reward.Experience, reward.GlintraPoints, reward.Tickets};
  // Each `!empty()` adds 0 or 1, however long the list is: two cards and two tickets make 2
  // capsules. Promo codes add none.
  return int(std::ranges::count_if(amounts, [](int amount) { return amount > 0; })) + !reward.Cards.empty() +
         !reward.Match3Items.empty() + reward.ExternalLootPiecesCount();
}

Json ToAnalyticsRewardDictionary(const RewardData& reward) {
  Json dictionary = Json::object();
  auto addAmount = [&](const char* name, int amount) {
    // Amounts of zero or less are left out, so an empty reward gives an empty object.
    if (amount > 0) dictionary[name] = amount;
  };
  auto addThings = [&](const char* name, auto& things, auto nameOf) {
    // The map keeps the order of insertion, so things appear as they first occur: Brush, Hook,
    // Brush becomes {"Brush":2,"Hook":1}.
    tsl::ordered_map<std::string, int> counts;
    for (auto& thing : things) ++counts[std::string(nameOf(thing))];
    if (!counts.empty()) dictionary[name] = ToJson(counts);
  };
  addAmount("ActionPoints", reward.ActionPoints);
  addAmount("Experience", reward.Experience);
  addAmount("GlintraPoints", reward.GlintraPoints);
  addAmount("Resources", reward.Resources);
  addThings("Cards", reward.Cards, [](int card) { return std::to_string(card); });
  addThings("Match3Items", reward.Match3Items, [](auto& booster) { return NameOf(booster.ItemType); });
  addThings("ExternalLootPieces", reward.ExternalLootPieces, [](auto& piece) { return piece.ExternalId; });
  addThings("PromoCodes", reward.PromoCodes, [](auto& code) { return NameOf(code.Service); });
  addAmount("Tickets", reward.Tickets);
  return dictionary;
}

// Only the parsers of what was granted are touched. Cards, tickets, chests and promo codes concern
// none of them.
void SetDirtyByReward(const std::optional<RewardData>& reward) {
  if (!reward) return;
  auto& parsers = The<ApiData>();
  if (reward->ActionPoints > 0) {
    auto energy = parsers.Get<ActionPointsParser>();
    // Energy is the one amount added on the spot; the others are requested anew or just marked as
    // dirty.
    energy->AddActionPoints(reward->ActionPoints);
    energy->SetDirty();
  }
  if (reward->Resources > 0) parsers.Get<ResourcesParser>()->RequestAnew(Failures::Silent);
  if (reward->Experience > 0) parsers.SetDirty<UserMenuParser>();
  if (reward->GlintraPoints > 0) parsers.Get<GlintraPointsParser>()->RequestAnew(Failures::Silent);
  if (!reward->Match3Items.empty()) parsers.SetDirty<Match3ItemsParser>();
}

}  // namespace api::RewardParserUtils
