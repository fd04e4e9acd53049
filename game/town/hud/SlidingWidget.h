#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/hud/SlidingView.h"
#include "game/town/ui/routing/IWidgetDisplay.h"

namespace town {

// A sliding view as a widget of the router. It starts disabled.
class SlidingWidget : public BaseDisposable, public IWidgetDisplay {
 public:
  explicit SlidingWidget(Ref<SlidingView> view) : _slidingView(std::move(view)) { SlidingWidget::Disable(); }
  // With a view of its own, made from a template.
  SlidingWidget(const Ref<SlidingView>& viewTemplate, const Ref<Transform>& mountPoint);

  void Enable() override { ViewObject()->SetActive(true); }
  void Disable() override;
  void PlayShow(Callback onComplete) override { _slidingView->PlayShow(std::move(onComplete)); }
  void PlayHide(Callback onComplete) override { _slidingView->PlayHide(std::move(onComplete)); }
  void CompleteCurrentState() override { _slidingView->CompleteAnimation(); }
  Ref<SceneObject> ViewObject() const override { return _slidingView ? &_slidingView->Owner() : nullptr; }

 protected:
  template <class View>
  Ref<View> ViewAs() const {
    return _slidingView.As<View>();
  }

 private:
  Ref<SlidingView> _slidingView;
};

}  // namespace town
