#pragma once

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "game/minigames/match3/views/SlidingPanel.h"

namespace match3 {

// Brings the task panel and takes it away, and lets it throb while the moves run out.
class LevelTasksUiAnimation final : public SlidingPanel {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void StartMove() { SlideIn(); }
  void EndMove() { SlideOut(Duration); }
  void StartGlowAlert();
  void StopGlowAlert();

  Ref<Transform> ProgressBar;
  Ref<Image> BackgroundGlow, ProgressImage;
  Ref<Text> ProgressText;

  // How all is at the peak of a pulse, and how long one takes.
  Vec3 GlowScale{1, 1, 1};
  Color AlertColor;
  float FadeValue = 0.5f, ProgressBarScale = 1;
  float ScaleDuration = 1;

 private:
  // From 0, at rest, to 1.
  void ShowAlert(float share);

  Ref<Tween> _alert;
  Color _imageColor, _textColor;
};

}  // namespace match3
