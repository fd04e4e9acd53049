#pragma once

#include "engine/tweens/Tween.h"
#include "game/ui/zorvik/common/UIScreen.h"

namespace engine {
class Image;
}

namespace legacy {

class LoadingClouds;

// What covers the town while something loads: clouds before a sky. It is all there from the first frame on.
class LoadingScreen final : public ui::zorvik::UIScreen {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override { Init(); }
  void OnLateUpdate() override;
  void OnDestroy() override;
  void Init() override { ManualAnimation(1); }

  // At once, from 0, gone, to 1, all there. Nobody who waits for an end is called.
  void ManualAnimation(float value);
  // Begin where it is, and go on while the game is paused.
  void PlayShowAnimation(std::function<void()> onComplete) override;
  void PlayHideAnimation(std::function<void()> onComplete) override;

  bool IsMoving() const { return _tween && !_tween->IsOver(); }
  const Ref<Tween>& Animation() const { return _tween; }

 private:
  void Play(int pose, std::function<void()> onComplete);

  Ref<LoadingClouds> _clouds;
  Ref<Image> _spinner, _backplate;
  float _animationTime = 0.5f;
  Ref<Tween> _tween;
};

}  // namespace legacy
