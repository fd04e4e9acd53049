/*
 * Shows the sheet that confirms a finished reset. Setup picks the header and keeps the game that
 * PlayShow later reports, so it has to run first, or Match3 is sent.
 */
#include "game/town/minigames/wipe/WipeSuccessEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::minigames {

WipeSuccessEntity::WipeSuccessEntity(Ctx ctx) : RoutedSheet(ctx.Sheet), _ctx(std::move(ctx)) {
  AddTo(this, _view->Button->Clicked().Subscribe([this] { TryInvoke(_ctx.Sheet.Leave); }));
}

void WipeSuccessEntity::Setup(WipedGame game) {
  _game = game;
  _view->Match3Header->SetActive(game == WipedGame::Match3);
  _view->MergeHeader->SetActive(game == WipedGame::Merge);
}

void WipeSuccessEntity::PlayShow(Callback onComplete) {
  // The event is sent only when the base class calls back, after the caller's own callback.
  RoutedSheet::PlayShow([this, onComplete = std::move(onComplete)] {
    TryInvoke(onComplete);
    _ctx.Analytics.Send(analytics::AnalyticsEvents::reset_game_success_shown, _game);
  });
}

}  // namespace town::minigames
