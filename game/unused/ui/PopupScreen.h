#pragma once

#include "engine/streams/Subject.h"
#include "engine/tweens/Sequence.h"
#include "game/ui/quor/common/UiDrag.h"
#include "game/unused/ui/ScreenWithBackground.h"

namespace core {
class UiPositionConstraint;
}
namespace engine {
class CanvasGroup;
}
namespace ui::quor {
class UiPopupScroller;
}
namespace ui::zorvik {
class AnchorPositionTargets;
}

namespace ui::zorvik {

// A sheet of the older kind. Its parts have poses: 0 shown, 1 hidden, and the window also 2, behind another sheet. The
// player closes it by pulling it down or by flicking its list.
class PopupScreen : public ScreenWithBackground {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;
  void OnUpdate() override;

  void Init() override;
  void SetInteractable(bool interactable) override;

  void PlayShowAnimation(Callback onComplete) override;
  void PlayHideAnimation(Callback onComplete) override;
  // It comes when `load` has called back, and a spinner turns meanwhile.
  void ShowScreenAfterDataLoad(const std::function<void(Callback)>& load, Callback onComplete);

  // Steps back behind another sheet, and comes forward again.
  virtual void PlayBackAnimation(Callback onComplete);
  virtual void PlayFrontAnimation(Callback onComplete);
  // Puts it between the two, from 0, behind, to 1.
  void SetFrontBackAnimationValue(float value);

  // What closing it leads to. Without an action it is `OnClosedDefault`.
  void SetClosedAction(Callback action);
  void OnClosed();

  // How far the finger has pulled it, from 0 to 1, hidden.
  Observable<float> DragPositionChanged() const { return _dragPositionChanged; }

 protected:
  virtual void OnOpened() {}
  virtual void OnClosedDefault() {}

 private:
  // Of the window behind another sheet.
  static constexpr Vec3 BackScale{0.9f, 1, 1};
  static constexpr float BackAlpha = 0.65f;

  void ShowBackground(Callback onComplete);
  void PutTo(int pose);
  // All parts, each by its own curve.
  Ref<Sequence> MoveTo(int pose);
  Ref<Sequence> MoveWindowTo(int pose, Vec3 scale, float alpha);
  void Play(const Ref<Sequence>& movement, Callback arrived);
  void MoveIn(Callback onComplete);
  void OnDragged(DragState state);
  void Close();

  Ref<quor::UiPopupScroller> _scroller;
  Ref<quor::UiDrag> _drag;
  Ref<UiPositionConstraint> _constrain;
  // How far the window is pulled when the other parts are out of sight.
  float _dragOffHeight = 200;
  std::vector<Ref<zorvik::AnchorPositionTargets>> _animationTargets;
  float _animationTime = 0.5f;
  Ref<CanvasGroup> _alphaGroup;

  Ref<zorvik::AnchorPositionTargets> _window;
  Ref<Tween> _movement;
  Callback _closedAction;
  Subject<float> _dragPositionChanged{this};
};

}  // namespace ui::zorvik
