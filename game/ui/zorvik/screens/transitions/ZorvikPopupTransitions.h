#pragma once

#include "engine/math/Color.h"
#include "game/ui/quor/animation/TweenEase.h"
#include "game/ui/zorvik/screens/transitions/ZorvikTransition.h"

namespace engine {
class Graphic;
}
namespace ui::zorvik {
class AnchorPositionTargets;
}

namespace ui::zorvik {

// What both ways of a sheet have in common. Neither tells when it moves: the sheet itself leads others.
class ZorvikPopupTransition : public ZorvikTransition {
 public:
  // Where the window of a sheet is when it is open, closed, and behind another sheet.
  enum Pose : int { Front, Closed, Back };

  void Fields(engine::Fields& f) override;

 protected:
  const Ref<zorvik::AnchorPositionTargets>& Window() const { return _animationTargets; }
  // The own ease, or else the curve of the poses.
  Easing EaseOfWindow() const;

 private:
  Ref<zorvik::AnchorPositionTargets> _animationTargets;
  quor::TweenEase _overrideEase;
};

// Lets a sheet slide up, and down again.
class ZorvikPopupShowTransition final : public ZorvikPopupTransition {
 public:
  // Between which poses it moves from now on. It stays as far on its way as it was, and the window goes there at once.
  void ChangeIndices(Pose shown, Pose hidden);

 protected:
  void CacheTween() override;

 private:
  Pose _shown = Front, _hidden = Closed;
};

// Pushes a sheet back behind the one that covers it: higher, smaller and darker.
class ZorvikPopupBackTransition final : public ZorvikPopupTransition {
 public:
  void Fields(engine::Fields& f) override;

 protected:
  void CacheTween() override;

 private:
  // Change their colours; the second one, at the handle, may be missing.
  Ref<Graphic> _windowBackground, _rawControl;
  Color _frontColor, _backColor;
  Color _frontControlColor, _backControlColor;
  Vec3 _frontScale{1, 1, 1}, _backScale{1, 1, 1};
};

}  // namespace ui::zorvik
