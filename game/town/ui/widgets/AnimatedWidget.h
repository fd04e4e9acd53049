#pragma once

#include "game/content/TemplateContent.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/ui/routing/IWidgetDisplay.h"

namespace town {

// A widget that is a copy of a template whose `Animation` brings it in and out: a `SimpleShowHideAnimation`, a
// `GroupShowHideAnimation`, a `GraphicFade`. It starts hidden.
template <class View>
class AnimatedWidget : public BaseDisposable, public IWidgetDisplay {
 public:
  AnimatedWidget(const Ref<View>& viewTemplate, const Ref<Transform>& mountPoint)
      : _view(AddTo(this, content::AsTemplateContent(viewTemplate, mountPoint.Get()))->Get()) {
    AnimatedWidget::Disable();
  }

  void Enable() override { _view->Owner().SetActive(true); }
  void Disable() override {
    _view->Owner().SetActive(false);
    _view->Animation->ResetToHide();
  }
  void PlayShow(Callback onComplete) override { _view->Animation->PlayShow(std::move(onComplete)); }
  void PlayHide(Callback onComplete) override { _view->Animation->PlayHide(std::move(onComplete)); }
  void CompleteCurrentState() override { _view->Animation->CompleteAnimation(true); }
  Ref<SceneObject> ViewObject() const override { return _view ? &_view->Owner() : nullptr; }

 protected:
  const Ref<View> _view;
};

}  // namespace town
