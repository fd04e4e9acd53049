#pragma once

#include "game/legacy/menus/MSElement.h"

namespace api {
class UserProgress;
}
namespace core {
class RoundedFiller;
}
namespace engine {
class Text;
}

namespace legacy {

// The player's picture in the ring of their progress, with their level below, and a star when a new one has been
// reached.
class UserButtonView final : public MSElement {
 public:
  void Fields(engine::Fields& f) override;

  using UIElement::Init;
  void Init(const Ref<api::UserProgress>& progress);

  void SetMarkersShown(bool areShown) override;

  // Where experience flies to.
  const Ref<RectTransform>& LevelFieldRect() const { return _levelFieldRect; }

 private:
  void ShowProgress(float progress);
  void ShowStar(bool isShown);

  Ref<core::RoundedFiller> _progressFiller;
  Ref<Text> _levelTextMesh;
  Ref<RectTransform> _starRect, _levelFieldRect;
  float _progressTweenTime = 0.15f;
  float _starTweenTime = 0.25f;
  Curve _starTweenCurve;

  Ref<Tween> _progressTween, _starTween;
  bool _starVisible = false, _showMarkers = true;
};

}  // namespace legacy
