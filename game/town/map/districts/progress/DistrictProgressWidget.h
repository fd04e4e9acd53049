#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/map/editing/ByTag.h"

namespace engine {
class Graphic;
class Image;
class Tween;
}  // namespace engine

namespace town::map {

// A part of the bar: the progress that it stands for, and how much of the picture is filled at its ends.
struct ProgressSegment {
  float From = 0, To = 0;
  float DisplayFrom = 0, DisplayTo = 0;
  Ref<Transform> SegmentEnd;

  void Fields(engine::Fields& f);
};

// How far a district has come: a bar of equal segments, with a marker at the last boundary that was reached.
class DistrictProgressWidget final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // Those of the district.
  void SetTags(std::span<const std::string> tags);
  // Progress goes from 0 to 1.
  void SetFillAmount(float progress);
  void SetSegmentFillAmount(float progress);
  // The marker goes on with a flash. Nothing when both lie in one segment.
  Ref<Tween> GetSegmentFillAmountSequence(float from, float to);

 private:
  // All of the progress is one beyond the last segment.
  int GetSegmentIdx(float progress) const;
  Vec3 GetSegmentStart(int index) const;
  void PutMarker(size_t marker, int segment, float alpha);

  Ref<Image> _fill, _districtFill;
  // The marker, and the one that stays behind while that goes on.
  std::vector<Ref<Image>> _segmentFills;
  Ref<Transform> _flashTransform;
  std::vector<SpriteByTag> _fillSprites;
  std::vector<ProgressSegment> _segments;
  Ref<Transform> _segmentsBegin;
  Ref<Graphic> _flashGraphic;
  float _flashDuration = 0;
  // One that ends at 0 lets the flash fade again.
  Curve _flashCurve;
  float _segmentChangeDelay = 0;
  float _segmentChangeDuration = 0;
};

}  // namespace town::map
