#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace ui::zorvik {

// Arranges one to six things as a mosaic, like the preview of a shop. It leaves any other number where they are.
class TileLayout final : public LayoutGroup {
 public:
  // Whether it is as high as looks best, or as high as the width times the custom aspect.
  bool ResizeLayout = false;
  bool UseCustomAspect = false;
  // Whether the elements among the things are told to refresh when they have got their places.
  bool RefreshUIElements = false;

  void Fields(engine::Fields& f) override;
  void Arrange(Axis axis) override;

  // Tells one mosaic from another.
  int Seed() const { return _seed; }
  void SetSeed(int seed) { Change(_seed, seed); }

  float CustomAspect() const { return _customAspect; }
  void SetCustomAspect(float aspect) { Change(_customAspect, aspect); }

 private:
  LayoutNeeds GroupNeeds(Axis axis) override;

  float _spacing = 0;
  int _seed = 0;
  float _customAspect = 1;
};

}  // namespace ui::zorvik
