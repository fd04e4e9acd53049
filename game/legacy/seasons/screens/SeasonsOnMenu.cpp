/*
 * Gives each season a button in the main menu and prepares the popup behind it. Seasons that are
 * there already are added at once, later ones when the collection tells of them, and a removed one
 * takes its button along. A button shows while IsOpen holds, and a click enters SeasonalShowState
 * with the ids of its season. The popup has to be set up here first, as that state only shows it.
 */
#include "game/legacy/seasons/screens/SeasonsOnMenu.h"

#include "engine/assets/Assets.h"
#include "game/legacy/menus/FeatureButtonView.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/seasons/SeasonalEventsController.h"
#include "game/legacy/seasons/screens/SeasonLookView.h"
#include "game/legacy/seasons/screens/SeasonalPopupUI.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"

namespace legacy {

namespace {

// From the screen that tells of its beginning to the one that tells of its end.
bool IsOpen(const SeasonalEventCtx& season) {
  // Before there is an EventState, the flags alone decide.
  if (season.EventState && season.EventState->AllTargetsRewarded()) return false;
  return season.IsEventAvailable->Value() && season.IsGameOpenEventCompleted->Value() &&
         !season.IsGamePassedEventCompleted->Value() && !season.IsGameCloseEventCompleted->Value() &&
         !season.IsGameElapsedEventCompleted->Value();
}

}  // namespace

SeasonsOnMenu::SeasonsOnMenu(Ctx ctx) : _ctx(std::move(ctx)) {
  auto shown = _ctx.Seasons->SeasonalCtxColl();
  for (auto& season : *shown) Add(season);
  AddTo(this, shown->Added().Subscribe([this](int, const SeasonalEventCtx& season) { Add(season); }));
  AddTo(this, shown->Removed().Subscribe([](int, const SeasonalEventCtx& season) {
    // By the same id under which Add has put the button there.
    TheScreen<MainMenuUI>()->RemoveSeasonalButton(season.SeasonalBusinessId);
  }));
}

void SeasonsOnMenu::Add(const SeasonalEventCtx& season) {
  auto look = SeasonalEventsTemplates::Of(season.LandingId, season.SeasonalBusinessId);
  // It may be open, and goes on showing the season that it shows.
  auto popup = The<UiStaticTemp>().Content->Get<BaseSeasonalPopupUI>(look.PopupView, look.ContentName());
  popup->SetSeasons(_ctx.Seasons->SeasonalCtxColl());
  // Other kinds of popup have no use for the actions of minigames and are left as they are.
  if (auto withTargets = popup.As<SeasonalMiniGamePopupUI>()) {
    withTargets->Init({.MiniGamesActions = _ctx.Seasons->MiniGamesActions,
                       .UserId = _ctx.UserId,
                       .WebViewClosed = _ctx.WebViewClosed});
  }

  auto original = The<Assets>().Load<SceneObject>(look.EventButtonView)->GetComponent<FeatureButtonView>();
  auto button = TheScreen<MainMenuUI>()->AddSeasonalButton(original, season.SeasonalBusinessId);
  button->Owner().SetName(season.LandingId);
  button->Owner().GetComponent<SeasonLookView>()->Show(look);
  // The season is captured by value, as the reference needn't outlive this call. A flag that
  // IsOpen comes to read has to be merged below as well, or the button won't notice its changes.
  button->Init({
      .IsAvailable = [season] { return IsOpen(season); },
      .AvailabilityChanged =
          Merge({season.IsEventAvailable->Changes(), season.IsGameOpenEventCompleted->Changes(),
                 season.IsGamePassedEventCompleted->Changes(), season.IsGameCloseEventCompleted->Changes(),
                 season.IsGameElapsedEventCompleted->Changes()}),
      .HasNews = season.IsShowNotification,
      .TimeText = season.TimeText,
  });
  AddTo(button, button->Clicked().Subscribe([game = season.LandingId, id = season.SeasonalBusinessId] {
    SeasonalShowState::EnterToState(game, id);
  }));
}

}  // namespace legacy
