#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/routing/IWidget.h"
#include "game/minigames/frame/widgets/WidgetView.h"

namespace minigames::frame {

// A widget that its view brings in and out: the base of nearly all. It is hidden until it is routed.
template <class View>
class SimpleWidget : public BaseDisposable, public IWidget {
 public:
  using ViewType = View;

  explicit SimpleWidget(Ref<View> view) : _view(std::move(view)) {
    _view->Init(_blend);
    _view->ResetToHidden();
    SimpleWidget::Disable();
  }

  void Show(Callback onComplete) override { _view->PlayShowTween(std::move(onComplete)); }
  void Hide(Callback onComplete) override { _view->PlayHideTween(std::move(onComplete)); }
  void Enable() override { _view->Owner().SetActive(true); }
  void Disable() override { _view->Owner().SetActive(false); }
  Transform& ViewTransform() const override { return _view->GetTransform(); }
  Ref<ReadOnlyProperty<float>> Blend() const override { return _blend; }

 protected:
  const Ref<View> _view;

 private:
  const Ref<Property<float>> _blend = AddTo(this, New<Property<float>>());
};

}  // namespace minigames::frame
