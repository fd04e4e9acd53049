/*
 * Runs the sheet that lists the minigames as cards in a scroller. Each opening hides the list
 * behind a spinner, waits for fresh match-three item counts, then rebuilds `_cells` and has the
 * scroller read it through the callbacks of `FeedList`. Changes of points, steps or game statuses
 * only refill the cards in view, while a change of the wipe status rebuilds the list. `_setup`
 * says which cards are hidden and which one the list jumps to once loaded.
 */
#include "game/town/minigames/screen/MiniGamesScreenEntity.h"

#include "game/analytics/named/AnalyticsEvents.h"
#include "game/analytics/named/IReportAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/IFeatures.h"
#include "game/town/minigames/GameIdToSceneName.h"
#include "game/town/minigames/MiniGamesConfig.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace town::minigames {

namespace {

// Not a game, so `HasCard` and `SetupCellView` treat it by rules of its own.
constexpr auto WipeCard = "wipe";
// From top to bottom. Each id is also the key of its template in `GamesCards`.
constexpr std::array OrderedCells{"header", MinigameNames::Merge, MinigameNames::Match, MinigameNames::Snail, WipeCard};

}  // namespace

MiniGamesScreenEntity::MiniGamesScreenEntity(Ctx ctx)
    : RoutedSheet(Sheet::In(ctx.UiCommon, ctx.MiniGamesConfig->MiniGamesUiView, ctx.PlaySound, ctx.PlayHaptic)),
      _ctx(std::move(ctx)) {
  FeedList();
  // Only its end may change, which the player may not have come to.
  AddTo(this, _ctx.WipeShowStatus->Changes().Subscribe([this] { Reload(_view->Scroller->ScrollPosition()); }));
  // No reload here, so the list keeps its place and the wipe card isn't reported again.
  AddTo(this, Merge({_ctx.ActionPoints->Changes(), _ctx.IsStepsEnabled->Changes(), _ctx.MiniGames->StatusesChanged()})
                  .Subscribe([this] { RefillGameCards(); }));
  AddTo(this, _ctx.UiCommon->BackButtonClicked().Subscribe([this](const BackButtonClickedEvent& click) {
    // The click may come from other screens too, and only leaving this one counts.
    if (click.StateFrom.Contains(UiWidgetIds::MiniGamesScreen)) {
      _ctx.Tallyx->MiniGamesMainScreenExitButtonClicked(Report());
    }
  }));
}

void MiniGamesScreenEntity::FeedList() {
  _view->Scroller->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int index) { return _cells.at(index); },
      .GetCellsCount = [this] { return int(_cells.size()); },
      .GetCellSize = [this](int index) { return _cells.at(index)->GetCellHeight(); },
      .SetupCellView = [this](Ref<ListCellView> cell) { SetupCellView(cell.As<MiniGamesScrollerCellView>()); },
  }));
}

void MiniGamesScreenEntity::Setup(const ShowMiniGamesEvent& event) {
  _setup = event;
  // While the sheet is disabled or loading this does nothing, and `Load` picks up `_setup` later.
  Reload();
}

void MiniGamesScreenEntity::Enable() {
  // Before the base call, since an active spinner is what keeps `Reload` from running until the
  // data is there.
  ShowList(false);
  RoutedSheet::Enable();
  Load();
}

void MiniGamesScreenEntity::PlayShow(Callback onComplete) {
  RoutedSheet::PlayShow(std::move(onComplete));
  _ctx.Tallyx->MiniGamesMainScreenShowed(Report());
}

void MiniGamesScreenEntity::PlayHide(Callback onComplete) {
  RoutedSheet::PlayHide(std::move(onComplete));
  _ctx.Tallyx->MiniGamesMainScreenClosed(Report());
}

Task<> MiniGamesScreenEntity::Load() {
  co_await _ctx.MiniGames->UpdateMatch3Items();
  // The sheet may have been disposed of during the wait, and its view must not be touched then.
  if (IsDisposed()) co_return;
  // Has to come before `Reload`, which returns at once while the spinner is active.
  ShowList(true);
  Reload();
  // Searched in `_cells`, as hidden cards shift the indices: without the merge card, match is at 1
  // after the header, not at 2. An id that isn't there leaves the list where `Reload` put it.
  auto focused = std::ranges::find(_cells, _setup.ElementToFocus, &ListCellView::CellIdentifier);
  if (focused != _cells.end()) _view->Scroller->JumpTo(int(focused - _cells.begin()), {});
}

void MiniGamesScreenEntity::ShowList(bool isShown) {
  _view->Scroller->Owner().SetActive(isShown);
  _view->Spinner->SetActive(!isShown);
}

// A list that nobody sees waits for `Load`, or its cards would be reported as shown.
void MiniGamesScreenEntity::Reload(float position) {
  if (!IsEnabled() || _view->Spinner->IsActive()) return;
  auto& templates = _ctx.MiniGamesConfig->GamesCards;
  // The scroller's callbacks index into this vector, so the scroller has to be reloaded after it
  // changes.
  _cells.clear();
  for (std::string id : OrderedCells) {
    if (!HasCard(id)) continue;
    if (templates.contains(id)) {
      _cells.push_back(templates.at(id));
    } else {
      Log::Error("Failed to get card template for {}", id);
    }
  }
  _view->Scroller->ReloadDataAt(position);
}

bool MiniGamesScreenEntity::HasCard(const std::string& id) const {
  // Hiding wins over everything else, the wipe status included.
  if (std::ranges::count(_setup.ElementsToHide, id) > 0) return false;
  return id == WipeCard ? Includes(_ctx.WipeShowStatus->Value(), WipeShowStatus::MiniGames) : !LacksItsScene(id);
}

void MiniGamesScreenEntity::SetupCellView(const Ref<MiniGamesScrollerCellView>& cell) {
  if (auto card = cell.As<MiniGameCellView>()) {
    FillGameCard(card);
  } else if (cell->CellIdentifier == WipeCard) {
    cell->SetHandler(_ctx.OpenWipe);
    _ctx.Analytics->ReportEvent(analytics::AnalyticsEvents::reset_game_shown);
  }
}

void MiniGamesScreenEntity::FillGameCard(const Ref<MiniGameCellView>& card) {
  auto& games = *_ctx.MiniGames;
  auto game = games.GetMiniGameData(card->CellIdentifier);
  // Clears what an earlier fill may have left, so that a tap does nothing.
  if (!game) return card->SetHandler({});
  card->SetHandler(OnBehalfOf(this, [this, game] { TryInvoke(_ctx.PlayButtonHandler, *game); }));
  card->SetEnergyCost(game->ActionPoints);
  card->SetCurrentLevel(game->CurrentLevel);
  // A cost of 5 is met by 5 points but not by 4.
  card->TogglePlayButtonState(_ctx.ActionPoints->Value() >= game->ActionPoints);

  using enum data::Match3ItemType;
  if (auto match3 = card.As<Match3GameCellView>()) {
    match3->SetBoostersCount(games.GetMatch3ItemCount(ERASER), games.GetMatch3ItemCount(HOOK),
                             games.GetMatch3ItemCount(BRUSH));
  } else if (auto snail = card.As<SnailGameCellView>()) {
    // Comes after `TogglePlayButtonState` above, because for this game the steps and not the
    // points decide how the button looks.
    snail->Init(_ctx.Features->GetFeature(config::FeatureNames::SnailGame)->CurrentValue(),
                _ctx.IsStepsEnabled->Value());
  }
}

void MiniGamesScreenEntity::RefillGameCards() {
  auto& list = *_view->Scroller;
  // The last index is included. Cards out of view get their values when the scroller sets them up.
  for (int index = list.FirstDataIndex(); index <= list.LastDataIndex(); ++index) {
    // Rows that aren't game cards fail the cast and are passed over.
    if (auto card = list.CellViewAt(index).As<MiniGameCellView>()) FillGameCard(card);
  }
}

analytics::Hub MiniGamesScreenEntity::Report() const {
  return {.IsMergeEnabled = true, .IsOnboardingEnabled = true, .EnergyAvailable = _ctx.ActionPoints->Value()};
}

}  // namespace town::minigames
