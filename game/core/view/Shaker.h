#pragma once

#include "game/core/view/UiComponent.h"

namespace core {

// Sways something on a canvas around its place of rest. Those with different seeds are out of step.
class Shaker final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  int _seed = 0;
  float _timeScale = 1;
  bool _updatePos = false;
  Vec2 _restPos{0, 0}, _posAmp{0, 0}, _posFreq{0, 0};
  bool _updateRot = false;
  Vec3 _restRot{0, 0, 0}, _rotAmp{0, 0, 0}, _rotFreq{0, 0, 0};
};

}  // namespace core
