/*
 * Bundles values that recur in several events into structs whose PutInto works like that of a
 * single parameter. PutAll can thus take a group wherever it takes a parameter, even inside
 * another group, and writes all keys into the one flat map of the event. Numbers, flags and texts
 * left out of a braced value go out as zero, false and null. A key written twice keeps the later
 * value, so keys must differ within an event.
 */
#pragma once

#include "game/analytics/typed/Event.h"

// What several typed events have in common.
namespace analytics {

enum class MenuShowedSource { PROFILE_BUTTON, GLINTRA_HOUSE };
// The text is what gets sent, so an enumerator can be renamed without changing the reports as long
// as its text stays.
ENUM_SPELLINGS(MenuShowedSource, {PROFILE_BUTTON, "profile_button"}, {GLINTRA_HOUSE, "glintra_house"})

enum class MergeGeneratorUsedNewState { NONE, RECHARGING, DESTROYED };
ENUM_SPELLINGS(MergeGeneratorUsedNewState, {NONE, "none"}, {RECHARGING, "recharging"}, {DESTROYED, "destroyed"})

enum class QuestsCardState { NEW, IN_PROGRESS, COMPLETED, UNKNOWN };
ENUM_SPELLINGS(QuestsCardState, {NEW, "new"}, {IN_PROGRESS, "in_progress"}, {COMPLETED, "completed"},
               {UNKNOWN, "unknown"})

enum class QuestsCardClickoutButtonClickedSource { STORE, MENU, MINI_GAMES, SERVICE, HOUSE, ABOUT_GLINTRA };
// MINI_GAMES is sent with a hyphen while ABOUT_GLINTRA keeps its underscore, so a spelling can't
// be derived from the enumerator's name.
ENUM_SPELLINGS(QuestsCardClickoutButtonClickedSource, {STORE, "store"}, {MENU, "menu"}, {MINI_GAMES, "mini-games"},
               {SERVICE, "service"}, {HOUSE, "house"}, {ABOUT_GLINTRA, "about_glintra"})

// The screen of the minigames.
struct Hub {
  Bool<"is_merge_enabled"> IsMergeEnabled;
  Bool<"is_onboarding_enabled"> IsOnboardingEnabled;
  Int<"energy_available"> EnergyAvailable;

  void PutInto(Json& parameters) const { PutAll(parameters, IsMergeEnabled, IsOnboardingEnabled, EnergyAvailable); }
};

// A level of a minigame while it is played.
struct Level {
  Text<"business_id"> BusinessId;
  Int<"level"> Number;
  Int<"energy_cost"> EnergyCost;
  Text<"mini_game_session_id"> SessionId;

  void PutInto(Json& parameters) const { PutAll(parameters, BusinessId, Number, EnergyCost, SessionId); }
};

// Its level is text, where the group above sends a whole number under the same key.
struct Match3Level {
  Text<"mini_game_session_id"> SessionId;
  Text<"level"> Number;
  Int<"energy_cost"> EnergyCost;
  Int<"moves_available"> MovesAvailable;
  Int<"moves_spent"> MovesSpent;
  Int<"erasers_available"> ErasersAvailable;
  Int<"brushes_available"> BrushesAvailable;
  Int<"hooks_available"> HooksAvailable;
  Int<"erasers_spent"> ErasersSpent;
  Int<"brushes_spent"> BrushesSpent;
  Int<"hooks_spent"> HooksSpent;

  void PutInto(Json& parameters) const {
    PutAll(parameters, SessionId, Number, EnergyCost, MovesAvailable, MovesSpent, ErasersAvailable, BrushesAvailable,
           HooksAvailable, ErasersSpent, BrushesSpent, HooksSpent);
  }
};

struct Match3LevelEnd {
  // Written flat: with Number "12" and PlayTime 40 the event has "level":"12" and "play_time":40
  // side by side, with no nested object.
  Match3Level Level;
  Int<"play_time"> PlayTime;
  Int<"energy_available"> EnergyAvailable;
  Int<"coins_available"> CoinsAvailable;
  Int<"shuffles"> Shuffles;

  void PutInto(Json& parameters) const {
    PutAll(parameters, Level, PlayTime, EnergyAvailable, CoinsAvailable, Shuffles);
  }
};

struct QuestCard {
  Text<"spec_id"> SpecId;
  // Left out, it is sent as the first enumerator, "new", and not as null or "unknown".
  Parameter<"state", QuestsCardState> State;
  Text<"category"> Category;
  Map<"reward"> Reward;

  void PutInto(Json& parameters) const { PutAll(parameters, SpecId, State, Category, Reward); }
};

struct ShopItem {
  IntMap<"resources_amount"> ResourcesAmount;
  Long<"shop_item_id"> ShopItemId;
  Text<"partner"> Partner;
  Bool<"available"> Available;
  Bool<"is_bought"> IsBought;
  Text<"type"> Type;
  Text<"decor_type"> DecorType;
  Text<"size"> Size;
  Bool<"for_action"> ForAction;
  Bool<"purchase_available"> PurchaseAvailable;
  IntMap<"price"> Price;
  Text<"screen_name"> ScreenName;
  Text<"category_name"> CategoryName;
  Text<"service_name"> ServiceName;

  void PutInto(Json& parameters) const {
    PutAll(parameters, ResourcesAmount, ShopItemId, Partner, Available, IsBought, Type, DecorType, Size, ForAction,
           PurchaseAvailable, Price, ScreenName, CategoryName, ServiceName);
  }
};

// Shares the key shop_item_id with ShopItem, so in an event that had both groups the later one
// would overwrite the other's id.
struct PointsPayment {
  Long<"shop_item_id"> ShopItemId;
  Text<"item_asset_key"> ItemAssetKey;
  Double<"points_price"> PointsPrice;

  void PutInto(Json& parameters) const { PutAll(parameters, ShopItemId, ItemAssetKey, PointsPrice); }
};

}  // namespace analytics
