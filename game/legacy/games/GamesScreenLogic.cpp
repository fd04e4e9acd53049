/*
 * Decides which rows the list of games has and where a tap on a card leads. Load gathers cards,
 * boosters and energy and hands the composed rows to the screen. A tap ends in a game, in a notice
 * or in the question about energy, for which the card is kept in _data. The onboarding flag
 * shortens both the list and the way into a game, and closing the screen clears it.
 */
#include "game/legacy/games/GamesScreenLogic.h"

#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/boosters/Match3ItemsParser.h"
#include "game/api/minigames/MiniGamesDataParser.h"
#include "game/api/parsers/ParsedDataAggregator.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/minigames/frame/levels/MinigameNames.h"

namespace legacy {

using analytics::AnalyticsEvents;
using core::graph::StateMachine;
using data::Match3BoosterType;
namespace Names = minigames::frame::MinigameNames;

namespace {

void Report(AnalyticsEvents event, const Json& members) { Send(The<analytics::AnalyticsApi>(), event, members); }

api::BoostCounterData CountBoosters(const api::BoosterCounts& boosters) {
  auto count = [&](Match3BoosterType type) {
    auto known = boosters.find(type);
    // A booster that the player doesn't have is missing from the map and counts as 0.
    return known == boosters.end() ? 0 : known->second;
  };
  using enum Match3BoosterType;
  return {.EraserCounter = count(Eraser), .BrushCounter = count(Brush), .HookCounter = count(Hook)};
}

}  // namespace

void GamesScreenLogic::Load(std::function<void(std::vector<GamesListItem>)> ready, std::function<void()> failed) {
  Report(AnalyticsEvents::mini_games_screen_show,
         {{"is_new_onboard", _isOnboarding}, {"is_merge_enabled", IsMergeEnabled()}});
  auto data = New<api::ParsedDataAggregator>();
  data->Add<api::MiniGamesDataParser>(false).Add<api::Match3ItemsParser>(false).Add<api::ActionPointsParser>(false);
  auto compose = [this, data, ready = std::move(ready)] {
    TryInvoke(ready, ComposeList(data->DataOf<api::MiniGamesDataParser>(), data->DataOf<api::Match3ItemsParser>()));
  };
  data->Aggregate(OnBehalfOf(this, compose), std::move(failed));
}

std::vector<GamesListItem> GamesScreenLogic::ComposeList(
    const std::optional<api::AllGameCardsData>& games,
    const std::optional<api::Match3AvailableItemsData>& boosters) const {
  std::vector<GamesListItem> list;
  if (IsMergeEnabled()) {
    api::GameCardData merge{.BusinessId = std::string(Names::Merge),
                            .Status = data::MiniGameLockStatus::UNLOCKED,
                            .StartActionPoints = 0,
                            .Highlight = _isOnboarding};
    list.push_back({merge.BusinessId, merge});
  }
  // Onboarding leaves a single game: merge if it is enabled, else match-three. For the cards
  // match-three and A, with merge enabled, the rows are usually merge, match-three, "boosts", A,
  // and in onboarding just merge.
  bool isMatch3Kept = !_isOnboarding || !IsMergeEnabled();
  for (auto card : games.value_or(api::AllGameCardsData()).CardsList) {
    bool isMatch3 = card.BusinessId == Names::Match;
    if (isMatch3 ? !isMatch3Kept : _isOnboarding) continue;
    if (isMatch3 && boosters) {
      card.Boosts = CountBoosters(boosters->AvailableItems);
      card.Highlight = _isOnboarding;
    }
    list.push_back({card.BusinessId, card});
    if (isMatch3 && !_isOnboarding) list.push_back({"boosts"});
  }
  return list;
}

void GamesScreenLogic::HandleGameCardClicked(const api::GameCardData& card) {
  Report(AnalyticsEvents::mini_game_play_clicked, {{"game_name", card.BusinessId}});
  // This comes before the energy is looked at, so nobody is asked to pay for a level that doesn't
  // exist. With a LevelsCount of 50, level 50 still opens and level 51 leads to the notice.
  if (card.BusinessId == Names::Match && card.CurrentLevel > _ctx.LevelsCount) {
    StateMachine::ChangeState("games_to_match_completed");
    return;
  }
  if (card.BusinessId == Names::Merge) return _ctx.StartMergeGame->Execute();

  auto& energy = The<api::ApiData>().Get<api::ActionPointsParser>()->GetLoadedData();
  if (_isOnboarding || (energy && energy->IsInfinite)) return OpenMiniGame(card);
  // Energy that isn't loaded yet counts as lacking. An amount equal to the price is enough.
  if (!energy || energy->CurrentAmount < card.StartActionPoints) {
    StateMachine::ChangeState("no_action_points_idle");
    return;
  }
  // Must be set before the state changes, since PlayGameDialogueUI::Init dereferences it for the
  // price.
  _data = card;
  StateMachine::ChangeState("spend_action_points_idle");
}

void GamesScreenLogic::OpenMiniGame(const api::GameCardData& card) {
  _ctx.IsLoadingFromMiniGame->Set(true);
  // Ends the pause that MainToGamesState began, as this way out doesn't pass through
  // GamesToMainState.
  The<core::TimeScaler>().Play();
  TryInvoke(_ctx.StartMiniGame, card);
}

void GamesScreenLogic::HandleScreenClose() {
  // Otherwise the next opening from the town would be taken for a return from a game and jump to
  // the old scroll position.
  _ctx.IsLoadingFromMiniGame->Set(false);
  StateMachine::ChangeState("mini_games_screen_hide");
  _isOnboarding = false;
}

}  // namespace legacy
