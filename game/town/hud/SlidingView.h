#pragma once

#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"

namespace ui::town {
class SimpleShowHideAnimation;
}

namespace town {

// A part of the HUD that slides in from the edge of the screen.
class SlidingView : public UiComponent {
 public:
  using Callback = std::function<void()>;

  void Fields(engine::Fields& f) override;
  void OnEnable() override { _enabled.OnNext(); }
  void OnDisable() override;

  Observable<> Enabled() const { return _enabled; }

  // These call back also when the view is put away before it has arrived, for the router would wait for ever.
  void PlayShow(Callback completed);
  void PlayHide(Callback completed);
  void CompleteAnimation();
  // Whoever waited isn't called.
  void ResetToHide();

 private:
  void Arrive();

  Ref<ui::town::SimpleShowHideAnimation> _animation;
  bool _isShowing = false;
  Callback _completed;
  Subject<> _enabled{this};
};

}  // namespace town
