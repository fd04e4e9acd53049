#pragma once

#include "engine/scene/Component.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"

namespace engine {
class CanvasGroup;
class RectTransform;
class Text;
}  // namespace engine

namespace ui {

// What something in the world says: a bubble that faces the camera, pops up a little askew, and goes by itself.
class SpeechBubbleView final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnLateUpdate() override;
  void OnDisable() override { Cancel(_sequence); }

  void SetText(std::string text);
  void Show();
  void Hide();

 private:
  struct RotationSettings {
    Vec3 EndRotation{0, 0, 0};
    bool MirrorBeak = false;

    void Fields(engine::Fields& f);
  };

  Ref<Sequence> GetShowSequence();
  Ref<Sequence> GetHideSequence();

  Ref<RectTransform> _root;
  Ref<Text> _text;
  Ref<CanvasGroup> _canvasGroup;
  Ref<Transform> _bubbleTransform, _beakTransform;
  float _showDuration = 0, _displayDuration = 0, _hideDuration = 0;
  Curve _fadeInCurve, _fadeOutCurve, _scaleInCurve, _scaleOutCurve;
  Vec3 _scaleHidden{0, 0, 0};
  std::vector<RotationSettings> _endRotations;

  Ref<Tween> _sequence;
};

}  // namespace ui
