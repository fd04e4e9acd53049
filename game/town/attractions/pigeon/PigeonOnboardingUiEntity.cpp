/*
 * Fills a sheet with the onboarding's content and reports when it has been shown, left by its
 * button, and closed.
 */
#include "game/town/attractions/pigeon/PigeonOnboardingUiEntity.h"

#include "game/analytics/named/Extensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::attractions {

using enum analytics::AnalyticsEvents;

PigeonOnboardingUiEntity::PigeonOnboardingUiEntity(const Ctx& ctx) : RoutedSheet(ctx.Sheet), _analytics(ctx.Analytics) {
  auto view = AddContent(ctx.ViewTemplate);
  FitTo(view->GetRect());
  // The leave callback is copied, because the context is only borrowed for the constructor.
  AddTo(this, view->Button->Clicked().Subscribe([this, leave = ctx.Sheet.Leave] {
    TryInvoke(leave);
    _analytics->ReportEvent(pigeon_question_screen_proceed_button_clicked);
  }));
}

void PigeonOnboardingUiEntity::PlayShow(Callback onComplete) {
  // The event waits for the end of the animation and follows the caller's callback. The closure
  // holds the analytics itself and doesn't need this entity.
  RoutedSheet::PlayShow([onComplete, reports = _analytics] {
    TryInvoke(onComplete);
    reports->ReportEvent(pigeon_question_screen_shown);
  });
}

void PigeonOnboardingUiEntity::PlayHide(Callback onComplete) {
  RoutedSheet::PlayHide([onComplete, reports = _analytics] {
    TryInvoke(onComplete);
    reports->ReportEvent(pigeon_question_screen_closed);
  });
}

}  // namespace town::attractions
