/*
 * Shows the game's own error screen and lets the caller wait for its button. The view is made once
 * and reused, hidden between showings. Each showing has its own completion source, which a click
 * completes with true and disposal with false.
 */
#include "game/app/errors/GameErrorScreenEntity.h"

#include "engine/tasks/Waits.h"
#include "engine/text/Text.h"
#include "game/app/errors/ErrorUiView.h"
#include "game/content/TemplateContent.h"
#include "game/core/localization/Localize.h"
#include "game/ui/quor/common/UiButton.h"

namespace app {

GameErrorScreenEntity::GameErrorScreenEntity(Ctx ctx) {
  _view = AddTo(this, content::AsTemplateContent(ctx.ErrorUiViewTemplate, ctx.ErrorUIMountPoint.Get()))->Get();
  _view->Owner().SetActive(false);
  AddTo(this, _view->Button->Clicked().Subscribe([this] { Dismiss(); }));
}

Task<bool> GameErrorScreenEntity::ShowScreenAndWaitButtonClick(ErrorScreenLocalization localeData,
                                                               ErrorScreenAnalyticData) {
  LogStatus();
  // An unfinished source means that the screen is taken; replacing it here would leave the first
  // caller waiting.
  if (_pressed && !_pressed->IsDone()) co_return false;
  auto pressed = _pressed.emplace(Completion::Certain).GetTask();
  co_await Yield();
  // Disposal during the yield has already completed the source, and the view mustn't be touched
  // after it.
  if (IsDisposed()) co_return false;

  _view->TitleText->SetText(Localize(localeData.TitleLocaleKey).ToString());
  _view->MessageText->SetText(Localize(localeData.MessageLocaleKey).ToString());
  _view->ButtonText->SetText(Localize(localeData.ButtonLocaleKey).ToString());
  _view->Owner().SetActive(true);
  co_return co_await pressed;
}

void GameErrorScreenEntity::OnDispose() {
  if (_pressed) _pressed->Complete(false);
}

void GameErrorScreenEntity::Dismiss() {
  // Hidden first, as the waiting task may go on inside Complete.
  _view->Owner().SetActive(false);
  // A copy, as whoever waits may show the screen again at once.
  if (auto pressed = _pressed) pressed->Complete(true);
  LogStatus();
}

void GameErrorScreenEntity::LogStatus() const {
  Log::Info("[GameErrorScreenEntity] status is {}", !_pressed ? "" : _pressed->IsDone() ? "Succeeded" : "Pending");
}

}  // namespace app
