/*
 * Builds a widget around a view made from a template, and puts a sliding widget away.
 */
#include "game/town/hud/SlidingWidget.h"

#include "game/content/TemplateContent.h"

namespace town {

SlidingWidget::SlidingWidget(const Ref<SlidingView>& viewTemplate, const Ref<Transform>& mountPoint)
    : _slidingView(AddTo(this, content::AsTemplateContent(viewTemplate, mountPoint.Get()))->Get()) {
  SlidingWidget::Disable();
}

void SlidingWidget::Disable() {
  // Comes before the deactivation, whose OnDisable would otherwise call the pending callback.
  _slidingView->ResetToHide();
  ViewObject()->SetActive(false);
}

}  // namespace town
