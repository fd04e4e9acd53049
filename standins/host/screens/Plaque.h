#pragma once

#include "standins/host/screens/Curtain.h"

namespace engine {
class Text;
}

namespace standins::host {

// The player's Glintra points, which are the host's business, in a corner of the town.
class Plaque final : public Curtain {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  // The scale is that of the game's canvas, in pixels for a point. Taps go through it where the game answers them.
  void Appear(bool slides, float canvasScale, bool isTappedThrough);
  void Leave(bool slides);

  void SetPoints(int points, bool isAnimated);
  // They were another player's.
  void Forget();

 private:
  Ref<RectTransform> _pill, _gem;
  Ref<Text> _number;

  std::optional<int> _points;
  // The number counts from here to the points, and has come so far, from 0 to 1.
  int _countedFrom = 0;
  float _counted = 1;
};

}  // namespace standins::host
