#pragma once

#include "engine/math/Curve.h"
#include "game/ui/zorvik/screens/widgets/CommonButton.h"

namespace ui::zorvik {
class AnchorPositionTargets;
}

namespace ui::zorvik {

class ZorvikTransition;

// The button that leads out of a menu. It grows in and shrinks out, and its cross can turn into an arrow where it leads
// back to another menu.
class CloseButton final : public CommonButton {
 public:
  using Callback = std::function<void()>;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;

  // At once.
  void SetShown() { Put(_showTransition, 1); }
  void SetHidden() { Put(_showTransition, 0); }
  void SetArrow() { Put(_iconTransition, 1); }
  void SetCross() { Put(_iconTransition, 0); }

  // These call back when they are done.
  void PlayShowAnimation(Callback onComplete = {});
  void PlayHideAnimation(Callback onComplete = {});
  void PlayToArrowAnimation(Callback onComplete = {});
  void PlayToCrossAnimation(Callback onComplete = {});

 private:
  void Init() override;
  void Put(const Ref<ZorvikTransition>& transition, float value);
  void ApplyLook();

  // How large it is, and how much of an arrow its sign.
  Ref<ZorvikTransition> _showTransition, _iconTransition;
  Curve _showCurve, _iconCurve;
  // The lines of the sign: pose 0 is their place in the cross, pose 1 that in the arrow.
  std::vector<Ref<zorvik::AnchorPositionTargets>> _animationTargets;
  Vec2 _crossStrokeSize{18, 4};
  Vec2 _arrowStrokeSize{12, 4};
};

// The one close button in the corner, for all menus. Each tells it what it leads to.
class CloseButtonUI final : public zorvik::UIElement {
 public:
  using Callback = std::function<void()>;

  static constexpr std::string_view Template = "legacy/widgets/CloseButton";

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;

  const Ref<zorvik::CloseButton>& CloseButton() const { return _closeButton; }

  // What a click runs from now on.
  void SetCloseAction(Callback action) { _closeClickAction = std::move(action); }

  void Show(bool immediate = false);
  // Calls back when it is gone.
  void Hide(bool immediate = false, Callback onComplete = {});
  void ToCross(bool immediate = false);
  void ToArrow(bool immediate = false);

 private:
  void OnHidden(const Callback& onComplete);

  Ref<zorvik::CloseButton> _closeButton;
  // Whether its object is switched on and off with it.
  bool _autoEnable = true;
  bool _autoDisable = true;
  Callback _closeClickAction;
};

}  // namespace ui::zorvik
