/*
 * Drives the sheet that offers a reset for each game. It draws the games from the statuses in
 * `WipeLogic` and draws them again whenever these change, while a tap on a game only calls
 * `ToConfirm`. The landing report needs two things that may come in either order, the end of the
 * show animation and the backends' answers, so both places try to send it.
 */
#include "game/town/minigames/wipe/WipeInfoEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/town/ui/widgets/LoadingSpinner.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/UiSwitcher.h"

namespace town::minigames {

WipeInfoEntity::WipeInfoEntity(Ctx ctx) : RoutedSheet(ctx.Sheet), _ctx(std::move(ctx)) {
  AddTo(this, _view->Match3->Button->Clicked().Subscribe([this] { TryInvoke(_ctx.ToConfirm, WipedGame::Match3); }));
  AddTo(this, _view->Merge->Button->Clicked().Subscribe([this] { TryInvoke(_ctx.ToConfirm, WipedGame::Merge); }));
  BindSwitch();
  AddTo(this, _ctx.Logic->Changed().Subscribe([this] {
    ShowGames();
    TryReportLanding();
  }));
}

void WipeInfoEntity::BindSwitch() {
  auto dontShow = _ctx.Logic->DontShow;
  _view->Switcher->SetValue(dontShow->Value());
  AddTo(this, _view->SwitcherButton->Clicked().Subscribe([dontShow] { dontShow->Set(!dontShow->Value()); }));
  AddTo(this, dontShow->Changes().Subscribe([this](bool isOn) { _view->Switcher->PlayValue(isOn); }));
}

void WipeInfoEntity::Enable() {
  RoutedSheet::Enable();
  // May clear the statuses, so the games are drawn after it, with the spinner if it is asking.
  _ctx.Logic->AskAgain();
  ShowGames();
}

void WipeInfoEntity::Disable() {
  // Whoever leaves before the answers arrive isn't reported.
  _isToBeReported = false;
  RoutedSheet::Disable();
  _ctx.Logic->SaveStatus();
}

void WipeInfoEntity::PlayShow(Callback onComplete) {
  RoutedSheet::PlayShow([this, onComplete = std::move(onComplete)] {
    TryInvoke(onComplete);
    // The sheet may have been closed before the animation ended.
    _isToBeReported = IsEnabled();
    TryReportLanding();
  });
}

void WipeInfoEntity::ShowGames() {
  _view->Match3->Show(_ctx.Logic->StatusOf(WipedGame::Match3));
  _view->Merge->Show(_ctx.Logic->StatusOf(WipedGame::Merge));
  if (_ctx.Logic->IsAsking()) {
    _view->Spinner->PlayShowAnimation();
  } else if (_view->Spinner->Owner().IsActive()) {
    _view->Spinner->PlayHideAnimation();
  }
}

void WipeInfoEntity::TryReportLanding() {
  // The order matters: while asking, the flag isn't touched and stays set for the next `Changed`.
  if (_ctx.Logic->IsAsking() || !std::exchange(_isToBeReported, false)) return;
  _ctx.Analytics.ResetGameLandingShown(_ctx.Logic->CanWipe(WipedGame::Match3), _ctx.Logic->CanWipe(WipedGame::Merge));
}

}  // namespace town::minigames
