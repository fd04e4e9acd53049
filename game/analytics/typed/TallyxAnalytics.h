/*
 * Lists the events as callable members. The template arguments fix an event's name and the keys,
 * types and order of its arguments, so a missing or surplus argument fails to compile. A call
 * writes its arguments into a fresh JSON object, Track adds _meta, and the shared tracker takes
 * the result out. Nothing is stored here between calls, and no event depends on another having
 * been sent. Neighbouring arguments of the same type are told apart by position alone; a swap
 * compiles and reports wrong data.
 */
#pragma once

#include "game/analytics/typed/ParameterGroups.h"

namespace analytics {

// The catalogue of typed events. Each is called like a function, with a value for each of its parameters or groups:
//
//     tallyx->MergeItemSold(item.Id, price);
//     tallyx->MiniGamesGameWinScreenShowed({.BusinessId = "match3", .Number = 7, ...}, reward);
class TallyxAnalytics final : public Object {
  // The events hold a reference to this member and not a Ref of their own, so the object must stay
  // where it was built: a copied catalogue would have events still bound to the first one's
  // tracker.
  Ref<ITracker> _tracker;

 public:
  // Must not be null, as each event dereferences it without a check when called.
  explicit TallyxAnalytics(Ref<ITracker> tracker) : _tracker(std::move(tracker)) {}

  // The town.
  Event<"TovnikReward.Bubble.Tap", Bool<"has_reward">, Map<"reward">> TovnikRewardBubbleTap{_tracker};
  // The enumerator goes out by its spelling: MenuShowedSource::GLINTRA_HOUSE gives
  // "source":"glintra_house".
  Event<"Menu.Showed", Parameter<"source", MenuShowedSource>> MenuShowed{_tracker};

  // Merge-two.
  Event<"Merge.Game.Showed", Map<"board_items">, Int<"energy">> MergeGameShowed{_tracker};
  Event<"Merge.Game.Closed", Int<"energy">> MergeGameClosed{_tracker};
  Event<"Merge.Game.ErrorRaised", Text<"reason">> MergeGameErrorRaised{_tracker};
  // MergeItemSold("cup", 5) sends "item":"cup" and "sell_price":5 next to _meta.
  Event<"Merge.Item.Sold", Text<"item">, Int<"sell_price">> MergeItemSold{_tracker};
  Event<"Merge.Item.Deleted", Text<"item">> MergeItemDeleted{_tracker};
  Event<"Merge.Item.Combined", Text<"item">> MergeItemCombined{_tracker};
  Event<"Merge.Item.Activated", Text<"item">> MergeItemActivated{_tracker};
  // Three texts in a row. Pass std::nullopt where there is no previous item; the key then stays in
  // the report with null.
  Event<"Merge.Item.Info.Showed", Text<"item">, Text<"previous_item">, Text<"source">> MergeItemInfoShowed{_tracker};
  // With no parameters the call is MergeBoardFullShowed(), and the report holds _meta alone.
  Event<"Merge.Board.Full.Showed"> MergeBoardFullShowed{_tracker};
  // NONE is sent as the text "none" and not as null, so new_state is a string in each case.
  Event<"Merge.Generator.Used", Text<"item">, Text<"generator_id">, Int<"energy">,
        Parameter<"new_state", MergeGeneratorUsedNewState>>
      MergeGeneratorUsed{_tracker};
  // Has the same parameters as the next event, so only the member called tells the reward from the
  // order. An empty items list is sent as [], an absent one as null.
  Event<"Merge.Order.Reward.Received", Text<"box_id">, Text<"id">, TextList<"items">, IntMap<"rewards">>
      MergeOrderRewardReceived{_tracker};
  Event<"Merge.Order.Received", Text<"box_id">, Text<"id">, TextList<"items">, IntMap<"rewards">> MergeOrderReceived{
      _tracker};
  Event<"Merge.Inventory.Received", Text<"item">, Int<"items_in_inventory">> MergeInventoryReceived{_tracker};
  Event<"Merge.Inventory.Clicked", Text<"item">, Int<"items_in_inventory">, Text<"next_item">> MergeInventoryClicked{
      _tracker};
  Event<"Merge.Tutorial.Showed", Int<"step">> MergeTutorialShowed{_tracker};
  // http_code has no absent state, so a failure without an HTTP status still sends a number, 0 if
  // the argument is {}.
  Event<"Merge.Network.ErrorRaised", Text<"client_reason">, Int<"http_code">, Text<"server_code">>
      MergeNetworkErrorRaised{_tracker};
  // A double given here is cut towards zero, 1.9 becoming 1; convert to the wanted unit before the
  // call.
  Event<"Merge.Network.Sync", Int<"duration">> MergeNetworkSync{_tracker};
  // Board and inventory are both lists of text, and order_id and item_id are both texts; keep each
  // pair in this order.
  Event<"Merge.Diagnostics.Order.Incompletable", TextList<"board_state">, TextList<"inventory_state">, Text<"order_id">,
        Text<"item_id">>
      MergeDiagnosticsOrderIncompletable{_tracker};

  // The hub of the minigames.
  Event<"MiniGames.Icon.Clicked"> MiniGamesIconClicked{_tracker};
  // The group is flattened: {.IsMergeEnabled = true, .EnergyAvailable = 30} sends is_merge_enabled
  // true, is_onboarding_enabled false and energy_available 30.
  Event<"MiniGames.MainScreen.Showed", Hub> MiniGamesMainScreenShowed{_tracker};
  Event<"MiniGames.MainScreen.Closed", Hub> MiniGamesMainScreenClosed{_tracker};
  Event<"MiniGames.MainScreen.ExitButton.Clicked", Hub> MiniGamesMainScreenExitButtonClicked{_tracker};
  // booster_name follows the three keys of the hub; the two events below carry the name alone.
  Event<"MiniGames.MainScreen.Booster.Clicked", Hub, Text<"booster_name">> MiniGamesMainScreenBoosterClicked{_tracker};
  Event<"MiniGames.MainScreen.Booster.Showed", Text<"booster_name">> MiniGamesMainScreenBoosterShowed{_tracker};
  Event<"MiniGames.MainScreen.Booster.Closed", Text<"booster_name">> MiniGamesMainScreenBoosterClosed{_tracker};
  // Takes loose values instead of a Level, so the report has no mini_game_session_id.
  Event<"MiniGames.PlayButton.Clicked", Text<"business_id">, Int<"level">, Int<"energy_cost">>
      MiniGamesPlayButtonClicked{_tracker};
  // The events of this screen leave out the level's number; the board sends it again, together
  // with the session.
  Event<"MiniGames.PreGameScreen.Showed", Text<"business_id">, Int<"energy_cost">> MiniGamesPreGameScreenShowed{
      _tracker};
  Event<"MiniGames.PreGameScreen.Closed", Text<"business_id">, Int<"energy_cost">> MiniGamesPreGameScreenClosed{
      _tracker};
  Event<"MiniGames.PreGameScreen.StartButton.Clicked", Text<"business_id">, Int<"energy_cost">>
      MiniGamesPreGameScreenStartButtonClicked{_tracker};
  Event<"MiniGames.PreGameScreen.ExitButton.Clicked", Text<"business_id">> MiniGamesPreGameScreenExitButtonClicked{
      _tracker};

  // A level of any minigame.
  Event<"MiniGames.Game.Board.Showed", Level> MiniGamesGameBoardShowed{_tracker};
  Event<"MiniGames.Game.Board.ExitButton.Clicked", Level> MiniGamesGameBoardExitButtonClicked{_tracker};
  Event<"MiniGames.Game.Board.QuestionButton.Clicked", Level> MiniGamesGameBoardQuestionButtonClicked{_tracker};
  // The reward is nested as given under "reward" and not merged with the keys of the level.
  Event<"MiniGames.Game.WinScreen.Showed", Level, Map<"reward">> MiniGamesGameWinScreenShowed{_tracker};
  Event<"MiniGames.Game.WinScreen.Closed", Level, Map<"reward">> MiniGamesGameWinScreenClosed{_tracker};
  Event<"MiniGames.Game.WinScreen.ExitButton.Clicked", Level, Map<"reward">> MiniGamesGameWinScreenExitButtonClicked{
      _tracker};
  Event<"MiniGames.Game.WinScreen.TovnikButton.Clicked", Level, Map<"reward">>
      MiniGamesGameWinScreenTovnikButtonClicked{_tracker};
  Event<"MiniGames.Game.WinScreen.PlayButton.Clicked", Level, Map<"reward">> MiniGamesGameWinScreenPlayButtonClicked{
      _tracker};
  // Losing takes no reward, so a call copied from the win screen has one argument too many.
  Event<"MiniGames.Game.LoseScreen.Showed", Level> MiniGamesGameLoseScreenShowed{_tracker};
  Event<"MiniGames.Game.LoseScreen.Closed", Level> MiniGamesGameLoseScreenClosed{_tracker};
  Event<"MiniGames.Game.LoseScreen.ExitButton.Clicked", Level> MiniGamesGameLoseScreenExitButtonClicked{_tracker};
  Event<"MiniGames.Game.LoseScreen.TovnikButton.Clicked", Level> MiniGamesGameLoseScreenTovnikButtonClicked{_tracker};
  Event<"MiniGames.Game.LoseScreen.PlayButton.Clicked", Level> MiniGamesGameLoseScreenPlayButtonClicked{_tracker};

  // A level of match-three. Each follows its twin above.
  Event<"MiniGames.Match3.Board.Showed", Text<"mini_game_session_id">, Text<"level">, Int<"energy_cost">,
        Int<"moves_count">, Int<"erasers_available">, Int<"brushes_available">, Int<"hooks_available">>
      MiniGamesMatch3BoardShowed{_tracker};
  // Match3Level sends moves_available where the showing of the board sends moves_count, and adds
  // the moves, erasers, brushes and hooks spent.
  Event<"MiniGames.Match3.Board.ExitButton.Clicked", Match3Level> MiniGamesMatch3BoardExitButtonClicked{_tracker};
  // Fifteen keys in one flat object: eleven from the Match3Level inside and four of the end
  // itself.
  Event<"MiniGames.Match3.WinScreen.Showed", Match3LevelEnd> MiniGamesMatch3WinScreenShowed{_tracker};
  Event<"MiniGames.Match3.WinScreen.Closed", Match3LevelEnd> MiniGamesMatch3WinScreenClosed{_tracker};
  Event<"MiniGames.Match3.WinScreen.ExitButton.Clicked", Match3LevelEnd> MiniGamesMatch3WinScreenExitButtonClicked{
      _tracker};
  Event<"MiniGames.Match3.WinScreen.TovnikButton.Clicked", Match3LevelEnd> MiniGamesMatch3WinScreenTovnikButtonClicked{
      _tracker};
  // Takes the Match3Level without the end, so play_time, energy_available, coins_available and
  // shuffles aren't sent with this button.
  Event<"MiniGames.Match3.WinScreen.PlayButton.Clicked", Match3Level> MiniGamesMatch3WinScreenPlayButtonClicked{
      _tracker};
  Event<"MiniGames.Match3.LoseScreen.Showed", Match3LevelEnd> MiniGamesMatch3LoseScreenShowed{_tracker};
  Event<"MiniGames.Match3.LoseScreen.Closed", Match3LevelEnd> MiniGamesMatch3LoseScreenClosed{_tracker};
  Event<"MiniGames.Match3.LoseScreen.ExitButton.Clicked", Match3LevelEnd> MiniGamesMatch3LoseScreenExitButtonClicked{
      _tracker};
  Event<"MiniGames.Match3.LoseScreen.TovnikButton.Clicked", Match3LevelEnd>
      MiniGamesMatch3LoseScreenTovnikButtonClicked{_tracker};
  // As on the win screen, playing on takes the level without the values of its end, and so does
  // buying moves below.
  Event<"MiniGames.Match3.LoseScreen.PlayButton.Clicked", Match3Level> MiniGamesMatch3LoseScreenPlayButtonClicked{
      _tracker};
  Event<"MiniGames.Match3.LoseScreen.BuyMovesButton.Clicked", Match3Level>
      MiniGamesMatch3LoseScreenBuyMovesButtonClicked{_tracker};
  Event<"MiniGames.Match3.Booster.Used", Text<"mini_game_session_id">, Text<"booster_name">> MiniGamesMatch3BoosterUsed{
      _tracker};

  // Missions.
  Event<"Quests.Header.Clicked"> QuestsHeaderClicked{_tracker};
  Event<"Quests.ExitButton.Clicked"> QuestsExitButtonClicked{_tracker};
  Event<"Quests.Landing.Showed"> QuestsLandingShowed{_tracker};
  Event<"Quests.Card.Clicked", QuestCard> QuestsCardClicked{_tracker};
  Event<"Quests.Card.Showed", QuestCard> QuestsCardShowed{_tracker};
  Event<"Quests.Card.Closed", QuestCard> QuestsCardClosed{_tracker};
  Event<"Quests.Card.Navigated", QuestCard> QuestsCardNavigated{_tracker};
  Event<"Quests.Card.ExitButton.Clicked", QuestCard> QuestsCardExitButtonClicked{_tracker};
  // Needs the spec_id alone, while the click on the button below takes the whole card.
  Event<"Quests.Card.ExitButton.Reward.Showed", Text<"spec_id">> QuestsCardExitButtonRewardShowed{_tracker};
  Event<"Quests.Card.ExitButton.Reward.Button.Clicked", QuestCard> QuestsCardExitButtonRewardButtonClicked{_tracker};
  Event<"Quests.Card.ExitButton.Reward.Capsule.Clicked", Text<"spec_id">> QuestsCardExitButtonRewardCapsuleClicked{
      _tracker};
  Event<"Quests.Card.ExitButton.Reward.Capsule.Showed", Text<"spec_id">> QuestsCardExitButtonRewardCapsuleShowed{
      _tracker};
  Event<"Quests.Card.ExitButton.Reward.Capsule.Closed", Text<"spec_id">> QuestsCardExitButtonRewardCapsuleClosed{
      _tracker};
  // Passing QuestsCardClickoutButtonClickedSource::STORE adds "source":"store" to the four keys of
  // the card.
  Event<"Quests.Card.ClickoutButton.Clicked", QuestCard, Parameter<"source", QuestsCardClickoutButtonClickedSource>>
      QuestsCardClickoutButtonClicked{_tracker};

  // The shop.
  Event<"Shop.Page.Main.Showed", IntMap<"resources_amount">, Text<"category_name">, Int<"items">, Int<"action_items">,
        Int<"purchase_available_items">, Int<"opened_items">>
      ShopPageMainShowed{_tracker};
  Event<"Shop.Page.Main.Clicked", IntMap<"resources_amount">, Text<"category_name">, Text<"button">>
      ShopPageMainClicked{_tracker};
  // Unlike the showing of this page it has no resources_amount, so its arguments start one place
  // earlier.
  Event<"Shop.Page.Main.Navigated", Text<"category_name">, Int<"items">, Int<"action_items">,
        Int<"purchase_available_items">, Int<"opened_items">>
      ShopPageMainNavigated{_tracker};
  Event<"Shop.Page.Category.Showed", IntMap<"resources_amount">, Text<"category_name">, Text<"service_name">,
        Bool<"available">, Text<"from">, Int<"items">, Int<"action_items">, Int<"purchase_available_items">,
        Int<"opened_items">>
      ShopPageCategoryShowed{_tracker};
  // The three values of the page left come first, those of the page reached after them. Both
  // halves have the same types, so swapped halves compile and reverse the direction.
  Event<"Shop.Page.Category.Navigated", Text<"category_name_from">, Text<"service_name_from">, Bool<"available_from">,
        Text<"category_name_to">, Text<"service_name_to">, Bool<"available_to">>
      ShopPageCategoryNavigated{_tracker};
  Event<"Shop.Page.Tabbar.Clicked", IntMap<"resources_amount">, Text<"category_name">, Text<"service_name">,
        Bool<"available">>
      ShopPageTabbarClicked{_tracker};
  Event<"Shop.Page.Tabbar.Navigated"> ShopPageTabbarNavigated{_tracker};
  Event<"Shop.Page.Bought.Showed", Text<"category_name">, Text<"service_name">> ShopPageBoughtShowed{_tracker};
  Event<"Shop.Page.ExitButton.Clicked", Text<"screen_name">, Text<"category_name">, Text<"service_name">,
        Text<"button_type">>
      ShopPageExitButtonClicked{_tracker};
  // The group already has a size of its own; object_size is a separate key, so neither overwrites
  // the other.
  Event<"Shop.Item.Showed", ShopItem, Text<"object_size">, Int<"object_pos">> ShopItemShowed{_tracker};
  Event<"Shop.Item.Clicked", ShopItem, Text<"object_size">, Int<"object_pos">> ShopItemClicked{_tracker};
  Event<"Shop.Item.ExitButton.Clicked", ShopItem> ShopItemExitButtonClicked{_tracker};
  Event<"Shop.Item.ClickoutButton", ShopItem, Text<"button_type">> ShopItemClickoutButton{_tracker};
  Event<"Shop.Item.Bought.Tap", ShopItem, Text<"button_type">> ShopItemBoughtTap{_tracker};
  Event<"Shop.Item.Bought.Success", ShopItem> ShopItemBoughtSuccess{_tracker};
  // is_bought is text here but a Bool in ShopItem, so a bool as the first argument doesn't
  // compile.
  Event<"Shop.Item.Navigated", Text<"is_bought">, Text<"screen_name">, Text<"category_name">, Text<"service_name">,
        Int<"swiped">>
      ShopItemNavigated{_tracker};
  Event<"Shop.Balance.Clicked", Text<"resources_name">, Text<"screen_name">, Text<"category_name">,
        Text<"service_name">>
      ShopBalanceClicked{_tracker};
  Event<"Shop.Failure.ScreenShown", Text<"screen_name">, Text<"category_name">, Text<"service_name">, Text<"name">,
        Text<"reason">>
      ShopFailureScreenShown{_tracker};
  Event<"Shop.AppQuit", Text<"screen_name">, Text<"category_name">, Text<"service_name">> ShopAppQuit{_tracker};

  // Paying in points.
  Event<"Shop.PointsPayment.ScreenShown", PointsPayment> ShopPointsPaymentScreenShown{_tracker};
  // The screens and exits of this payment send the same three keys, so the event's name alone
  // tells which step was reached.
  Event<"Shop.PointsPayment.ScreenClosed", PointsPayment> ShopPointsPaymentScreenClosed{_tracker};
  Event<"Shop.PointsPayment.AppQuit", PointsPayment> ShopPointsPaymentAppQuit{_tracker};
  Event<"Shop.PointsPayment.Success.ScreenShown", PointsPayment> ShopPointsPaymentSuccessScreenShown{_tracker};
  Event<"Shop.PointsPayment.Success.ScreenClosed", PointsPayment> ShopPointsPaymentSuccessScreenClosed{_tracker};
  Event<"Shop.PointsPayment.Success.AppQuit", PointsPayment> ShopPointsPaymentSuccessAppQuit{_tracker};
  Event<"Shop.PointsPayment.Failure.ScreenShown", PointsPayment> ShopPointsPaymentFailureScreenShown{_tracker};
  Event<"Shop.PointsPayment.Failure.ScreenClosed", PointsPayment> ShopPointsPaymentFailureScreenClosed{_tracker};
  Event<"Shop.PointsPayment.Failure.AppQuit", PointsPayment> ShopPointsPaymentFailureAppQuit{_tracker};
  Event<"Shop.PointsPayment.Tap.PurchaseConfirm", PointsPayment> ShopPointsPaymentTapPurchaseConfirm{_tracker};
  Event<"Shop.PointsPayment.Tap.PurchaseCancel", PointsPayment> ShopPointsPaymentTapPurchaseCancel{_tracker};
  Event<"Shop.PointsPayment.Tap.PurchaseComplete", PointsPayment> ShopPointsPaymentTapPurchaseComplete{_tracker};
  // user_points comes after the group; like points_price it is a Double and keeps a fraction such
  // as 12.5.
  Event<"Shop.PointsPayment.Tap.EarnGlintraPoints", PointsPayment, Double<"user_points">>
      ShopPointsPaymentTapEarnGlintraPoints{_tracker};
  Event<"Shop.PointsPayment.Tap.PurchaseFailed", PointsPayment> ShopPointsPaymentTapPurchaseFailed{_tracker};

  // The machine.
  Event<"TechInfo.LoadingMetric", Text<"user_profile_loaded">, Map<"metrics">> TechInfoLoadingMetric{_tracker};
};

}  // namespace analytics
