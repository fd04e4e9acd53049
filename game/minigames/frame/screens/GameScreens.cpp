/*
 * Turns the actions of a game's buttons and cards into states for the router. Help and quitting
 * lay a card over the game and set the pause, closing a card goes one step back, and a confirmed
 * leaving is reported by `QuitConfirm`. The pause is lifted by a callback when the card has gone,
 * or by `QuitConfirm` itself.
 */
#include "game/minigames/frame/screens/GameScreens.h"

#include "game/content/sound/HoldSoundBank.h"
#include "game/minigames/frame/widgets/ButtonWidget.h"
#include "game/minigames/frame/widgets/DialogueWidget.h"
#include "game/minigames/frame/widgets/ImageWidget.h"
#include "game/minigames/frame/widgets/OnboardWidget.h"

namespace minigames::frame {

using namespace SharedWidgetId;

GameScreens::GameScreens(Ctx ctx)
    : _ctx(std::move(ctx)),
      _core(AddTo(this, New<UiCoreEntity>({.Camera = _ctx.Camera,
                                           .WidgetsMap = _widgets,
                                           .Route = _route,
                                           .Undo = _undo,
                                           .Features = _ctx.Features}))) {
  AddTo(this, content::HoldSoundBank("sounds/screens"));
  // The core is there by now, and the widgets need its canvas as their parent.
  AddSharedWidgets();
  FollowActions();
}

void GameScreens::AddSharedWidgets() {
  auto& actions = *_ctx.Actions;
  Add<ImageWidget>(DarkTint, "minigames/DarkTint");
  Add<ImageWidget>(RedTint, "minigames/RedTint");
  Add<ButtonWidget>(HelpButton, "minigames/HelpButton", actions.Help);
  Add<ButtonWidget>(QuitButton, "minigames/QuitButton", actions.Quit);
  // Leaving goes by way of `_leave` and not straight to `QuitConfirm`, so that `Leave` can end a
  // won level first.
  Add<DialogueWidget>(QuitDialogue, "minigames/QuitDialogue", _leave, actions.QuitCancel);
  if (!_ctx.ShowLastHelpPage) _ctx.ShowLastHelpPage = AddTo(this, New<Property<bool>>());
  Add<OnboardWidget>(Onboard, "minigames/Onboard",
                     OnboardWidget::Ctx{.PagesFolder = _ctx.HelpFolder,
                                        .Onboards = _ctx.HelpPages,
                                        .Close = actions.CloseHelp,
                                        .ShowLastOnboard = _ctx.ShowLastHelpPage});
}

void GameScreens::FollowActions() {
  auto& actions = *_ctx.Actions;
  AddTo(this, actions.Help->Subscribe([this] { Interrupt(Onboard); }));
  AddTo(this, actions.CloseHelp->Subscribe([this] { Resume(Onboard); }));
  AddTo(this, actions.Quit->Subscribe([this] { Quit(); }));
  AddTo(this, _leave->Subscribe([this] { Leave(); }));
  AddTo(this, actions.QuitCancel->Subscribe([this] { Resume(QuitDialogue); }));
  AddTo(this, actions.QuitConfirm->Subscribe([this] { _ctx.Actions->Pause->Set(false); }));
}

void GameScreens::Route(RouteState state) {
  for (auto interruption : {Onboard, QuitDialogue}) {
    // The router asks the state that it goes to, so a step back to this one lifts the pause too. A
    // callback that the game gave for the card stays in place, and then the pause is left to it.
    state.HideCallbacks.try_emplace(interruption, [pause = _ctx.Actions->Pause] { pause->Set(false); });
  }
  _route->Execute(state);
}

bool GameScreens::Shows(std::string_view id) const {
  // Asks the history and not the screen: a card that is still moving out no longer counts.
  auto history = _core->GetHistory();
  return !history.empty() && history.front().Contains(id);
}

void GameScreens::Interrupt(const std::string& widget) {
  _ctx.Actions->Pause->Set(true);
  // Goes past `Route`, whose callbacks would lift the pause again when one card replaces the
  // other.
  _route->Execute({.WidgetsIds = {DarkTint, widget}, .Layer = 1, .SnapshotMode = StateSnapshotMode::All});
}

// A second tap on a card that is leaving must not lead back any further.
void GameScreens::Resume(std::string_view interruption) {
  if (Shows(interruption)) Undo();
}

void GameScreens::Quit() {
  if (TryInvoke(_ctx.EndWonLevel)) return;
  bool isPlaying = !_ctx.IsPlaying || TryInvoke(_ctx.IsPlaying);
  isPlaying ? Interrupt(QuitDialogue) : _ctx.Actions->QuitConfirm->Execute();
}

// The game still moves in the frame in which the player is asked, and may have been won in it.
void GameScreens::Leave() {
  // Unlike in `Quit`, the answer doesn't matter: leaving goes on either way.
  TryInvoke(_ctx.EndWonLevel);
  _ctx.Actions->QuitConfirm->Execute();
}

}  // namespace minigames::frame
