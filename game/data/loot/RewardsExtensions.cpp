/*
 * Turns loot of several shapes into counts by kind, and those into counts by effect. Constant
 * tables tie each kind to its effect and to what stands for it in loot. DeliveredLoot and
 * LootExplanation are first copied into a LootBundle, so a single function does the counting. Its
 * map then goes through ToRewardFxType, entry by entry, to give the effects. A new kind needs a
 * row in the right table, whose place also decides where the kind stands in the maps.
 */
#include "game/data/loot/RewardsExtensions.h"

namespace data {

namespace {

// A kind of reward, its effect, and what stands for it in loot.
template <class Source>
struct RewardKind {
  // The key in a RewardMap. It has one row at most across the tables, since counting assigns to
  // the entry and a second row would overwrite the first.
  RewardType Type;
  // May repeat between rows; the counts are then summed.
  RewardFxType Effect;
  // A function that reads an amount, or a value that the pieces of loot are compared with.
  Source InLoot;
};

using AmountOf = int (*)(const LootBundle&);

// These tables have the order of the maps.
constexpr RewardKind<AmountOf> AmountKinds[] = {
    {RewardType::ActionPoints, RewardFxType::Energy, [](auto& loot) { return loot.ActionPoints.Points; }},
    {RewardType::Experience, RewardFxType::Experience, [](auto& loot) { return loot.Experience; }},
    {RewardType::GlintraPoints, RewardFxType::GlintraPoints, [](auto& loot) { return loot.GlintraPoints; }},
    {RewardType::DailyStar, RewardFxType::DailyStar, [](auto& loot) { return loot.DailyStars; }},
};

// The rows go Hook, Brush, Eraser, unlike Match3ItemType, which starts with ERASER; the maps
// follow the rows.
constexpr RewardKind<Match3ItemType> BoosterKinds[] = {
    {RewardType::Hook, RewardFxType::Match3_Hook, Match3ItemType::HOOK},
    {RewardType::Brush, RewardFxType::Match3_Brush, Match3ItemType::BRUSH},
    {RewardType::Eraser, RewardFxType::Match3_Eraser, Match3ItemType::ERASER},
};

// The service NONE has no row, so a promo code whose owner isn't known adds to no count.
constexpr RewardKind<PromocodeOwnerService> PromocodeKinds[] = {
    {RewardType::Promo_Code_Chomvel, RewardFxType::Promocode, PromocodeOwnerService::CHOMVEL},
    {RewardType::Promo_Code_Option, RewardFxType::Promocode, PromocodeOwnerService::OPTION},
    {RewardType::Promo_Code_Pantrix, RewardFxType::Promocode, PromocodeOwnerService::PANTRIX},
    {RewardType::Promo_Code_Tradory, RewardFxType::Promocode, PromocodeOwnerService::TRADORY},
};

// Ids must match to the letter, case included. A piece with another id is left out of the counts
// without an error.
constexpr RewardKind<std::string_view> ChestKinds[] = {
    {RewardType::Merge2_Chest_Booster_1, RewardFxType::Merge2_Time_1, "ChestBoosters1"},
    {RewardType::Merge2_Chest_Booster_2, RewardFxType::Merge2_Time_2, "ChestBoosters2"},
    {RewardType::Merge2_Chest_Booster_3, RewardFxType::Merge2_Time_3, "ChestBoosters3"},
    {RewardType::Merge2_Chest_Energy_1, RewardFxType::Merge2_Energy_1, "ChestEnergy1"},
    {RewardType::Merge2_Chest_All_1, RewardFxType::Merge2_All_1, "ChestAll1"},
    {RewardType::Merge2_Chest_All_2, RewardFxType::Merge2_All_2, "ChestAll2"},
    {RewardType::Merge2_Chest_All_3, RewardFxType::Merge2_All_3, "ChestAll3"},
    {RewardType::Merge2_Chest_All_4, RewardFxType::Merge2_All_4, "ChestAll4"},
    {RewardType::Merge2_Chest_Content_1, RewardFxType::Merge2_Content_1, "ChestContent1"},
    {RewardType::Merge2_Chest_Content_2, RewardFxType::Merge2_Content_2, "ChestContent2"},
    {RewardType::Merge2_Chest_Content_3, RewardFxType::Merge2_Content_3, "ChestContent3"},
    {RewardType::Merge2_Chest_Munchet_1, RewardFxType::Merge2_Munchet_1, "ChestMunchet1"},
    {RewardType::Merge2_Chest_Munchet_2, RewardFxType::Merge2_Munchet_2, "ChestMunchet2"},
    {RewardType::Merge2_Chest_Munchet_3, RewardFxType::Merge2_Munchet_3, "ChestMunchet3"},
    {RewardType::Merge2_Chest_Purchase_1, RewardFxType::Merge2_Purchase_1, "ChestPurchase1"},
    {RewardType::Merge2_Chest_Purchase_2, RewardFxType::Merge2_Purchase_2, "ChestPurchase2"},
    {RewardType::Merge2_Chest_Purchase_3, RewardFxType::Merge2_Purchase_3, "ChestPurchase3"},
    {RewardType::Merge2_Chest_Travel_1, RewardFxType::Merge2_Travel_1, "ChestTravel1"},
    {RewardType::Merge2_Chest_Travel_2, RewardFxType::Merge2_Travel_2, "ChestTravel2"},
    {RewardType::Merge2_Chest_Travel_3, RewardFxType::Merge2_Travel_3, "ChestTravel3"},
    {RewardType::Merge2_Chest_Park_1, RewardFxType::Merge2_Park_1, "ChestPark1"},
    {RewardType::Merge2_Chest_Park_2, RewardFxType::Merge2_Park_2, "ChestPark2"},
    {RewardType::Merge2_Chest_Park_3, RewardFxType::Merge2_Park_3, "ChestPark3"},
};

// Used for lookup and not for filling the map, so a currency that the loot doesn't list gets no
// entry.
constexpr RewardKind<GameCurrencyType> CurrencyKinds[] = {
    {RewardType::Coins, RewardFxType::Coins, GameCurrencyType::COINS},
    {RewardType::Birds, RewardFxType::Birds, GameCurrencyType::BIRDS},
    {RewardType::Fish, RewardFxType::Fish, GameCurrencyType::FISH},
};

// Being marked as not returning lets the lookups below end with this call instead of a return
// value.
[[noreturn]] void ThrowOutOfRange(std::string_view argument, int value) {
  throw ArgumentError(fmt::format("'{}' is out of range: {}", argument, value));
}

}  // namespace

// Fills the map in a fixed order: amounts, boosters, promo codes, chests, then currencies as the
// loot lists them.
RewardMap ToRewardTypesDictionary(const LootBundle& loot) {
  RewardMap rewards;
  // Works for any table whose InLoot can be compared with what sourceOf takes from a piece.
  auto count = [&](auto& kinds, auto& pieces, auto sourceOf) {
    // Assigning even a count of 0 creates the entry, which keeps the order the same for each loot.
    for (auto& kind : kinds) rewards[kind.Type] = int(std::ranges::count(pieces, kind.InLoot, sourceOf));
  };
  for (auto& kind : AmountKinds) rewards[kind.Type] = kind.InLoot(loot);
  // The boosters are bare enumerators, so they are compared as they are.
  count(BoosterKinds, loot.Match3Items, std::identity());
  count(PromocodeKinds, loot.Promocodes, &PromocodeLoot::Service);
  count(ChestKinds, loot.ExternalLootPieces, &ExternalLoot::ExternalId);
  for (auto& currency : loot.Currencies) {
    // NONE is skipped first because ToRewardType would throw for it. A new entry starts at 0, so
    // COINS 5 and COINS 7 give 12, and a listed amount of 0 still gets an entry.
    if (currency.Type != GameCurrencyType::NONE) rewards[ToRewardType(currency.Type)] += currency.Value;
  }
  return rewards;
}

// Shop item ids are left behind, as no kind stands for them. Daily stars stay 0, but their entry
// is there.
RewardMap ToRewardTypesDictionary(const DeliveredLoot& loot) {
  LootBundle bundle{
      .Experience = loot.Experience,
      .GlintraPoints = loot.GlintraPoints,
      .Currencies = loot.Currencies,
      .ActionPoints = loot.ActionPoints,
      .ExternalLootPieces = loot.ExternalLootPieces,
      .Promocodes = loot.Promocodes,
  };
  // The bundle holds only types, so the id of each booster is dropped: two hooks with the ids 1
  // and 2 count as Hook 2.
  for (auto& booster : loot.Match3Items) bundle.Match3Items.push_back(booster.Type);
  return ToRewardTypesDictionary(bundle);
}

// Of the Glintra points only the amount is passed on, without campaign and country. The ids in
// UnlockMetaIds aren't counted.
RewardMap ToRewardTypesDictionary(const LootExplanation& loot) {
  return ToRewardTypesDictionary(LootBundle{
      .Experience = loot.Experience,
      .GlintraPoints = loot.GlintraPoints.Amount,
      .Currencies = loot.Currencies,
      .ActionPoints = loot.ActionPoints,
      .Match3Items = loot.Match3Items,
      .ExternalLootPieces = loot.ExternalLootPieces,
      .Promocodes = loot.Promocodes,
  });
}

RewardFxMap ToRewardFxTypesDictionary(const LootBundle& loot) {
  return ToRewardFxTypesDictionary(ToRewardTypesDictionary(loot));
}

RewardFxMap ToRewardFxTypesDictionary(const RewardMap& rewards) {
  RewardFxMap effects;
  // An effect takes the place of its first kind. Promo codes of 1 and 2 for different services
  // give Promocode 3, and entries with 0 carry over as 0.
  for (auto [type, count] : rewards) effects[ToRewardFxType(type)] += count;
  return effects;
}

// Looks the currency up in CurrencyKinds; the callers that may hold NONE have to sort it out
// beforehand.
RewardType ToRewardType(GameCurrencyType gameCurrencyType) {
  for (auto& kind : CurrencyKinds) {
    if (kind.InLoot == gameCurrencyType) return kind.Type;
  }
  ThrowOutOfRange("gameCurrencyType", int(gameCurrencyType));
}

// Goes by way of the reward type, so the effect of a currency is stated once, in its table row.
RewardFxType ToRewardFxType(GameCurrencyType gameCurrencyType) {
  return ToRewardFxType(ToRewardType(gameCurrencyType));
}

RewardFxType ToRewardFxType(RewardType rewardType) {
  // None has no row in the tables, so without this line it would end in the throw below.
  if (rewardType == RewardType::None) return RewardFxType::Unknown;
  std::optional<RewardFxType> effect;
  // Generic because each table has its own type for InLoot. The result says whether the kind was
  // found, and the effect itself is left in the variable outside.
  auto search = [&](auto& kinds) {
    for (auto& kind : kinds) {
      if (kind.Type == rewardType) effect = kind.Effect;
    }
    return effect.has_value();
  };
  // The first table that has the kind ends the search, so effect holds a value when it is read.
  if (search(AmountKinds) || search(BoosterKinds) || search(PromocodeKinds) || search(ChestKinds) ||
      search(CurrencyKinds)) {
    return *effect;
  }
  // Reached by ActionPointsBoost and by numbers that match no enumerator.
  ThrowOutOfRange("rewardType", int(rewardType));
}

std::string ToPrintableString(const RewardMap& rewards, bool includeEmptyRewards) {
  std::vector<std::string> entries;
  for (auto [type, count] : rewards) {
    // The flag decides only about zeros: {Coins: 0} prints as "{Coins: 0}" with it and as "{}"
    // without.
    if (count != 0 || includeEmptyRewards) entries.push_back(fmt::format("{}: {}", NameOf(type), count));
  }
  // Doubled braces print as single ones, and the inner pair is the place for the joined entries.
  return fmt::format("{{{}}}", fmt::join(entries, ", "));
}

}  // namespace data
