/*
 * Maps progress to a fill amount and to the segment boundary where the marker stands. The index of
 * a segment is worked out from equal parts, so the From and To of the segments must follow the
 * same division. Two marker images take turns: the first shows the boundary reached, and the
 * second covers the old one while the first fades in at the new.
 */
#include "game/town/map/districts/progress/DistrictProgressWidget.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/tweens/Sequence.h"

namespace town::map {

void ProgressSegment::Fields(engine::Fields& f) {
  f("From", From);
  f("To", To);
  f("DisplayFrom", DisplayFrom);
  f("DisplayTo", DisplayTo);
  f("SegmentEnd", SegmentEnd);
}

COMPONENT(DistrictProgressWidget)

void DistrictProgressWidget::Fields(engine::Fields& f) {
  f("Fill", _fill);
  f("DistrictFill", _districtFill);
  f("SegmentFills", _segmentFills);
  f("FlashTransform", _flashTransform);
  f("FillSprites", _fillSprites);
  f("Segments", _segments);
  f("SegmentsBegin", _segmentsBegin);
  f("FlashGraphic", _flashGraphic);
  f("FlashDuration", _flashDuration);
  f("FlashCurve", _flashCurve);
  f("SegmentChangeDelay", _segmentChangeDelay);
  f("SegmentChangeDuration", _segmentChangeDuration);
}

void DistrictProgressWidget::OnAwake() {
  _flashGraphic->SetAlpha(0);
  for (size_t i = 0; i < _segmentFills.size(); ++i) _segmentFills[i]->SetAlpha(i == 0);
}

void DistrictProgressWidget::SetTags(std::span<const std::string> tags) {
  _districtFill->SetSprite(FindByTag(_fillSprites, tags).Sprite);
}

void DistrictProgressWidget::SetFillAmount(float progress) {
  if (_segments.empty()) return _fill->SetFillAmount(progress);
  // Full progress has an index one past the end, so it is held to the last segment.
  auto& segment = _segments[std::min(size_t(GetSegmentIdx(progress)), _segments.size() - 1)];
  float length = segment.To - segment.From;
  float share = length == 0 ? 0 : std::clamp((progress - segment.From) / length, 0.0f, 1.0f);
  // For a segment from 0.5 to 0.75 that displays 0.52 to 0.72, progress 0.6 has a share of 0.4 and
  // fills 0.6 of the picture.
  _fill->SetFillAmount(Mix(segment.DisplayFrom, segment.DisplayTo, share));
}

void DistrictProgressWidget::SetSegmentFillAmount(float progress) {
  // All markers go to the same boundary, but only the first is visible.
  for (size_t i = 0; i < _segmentFills.size(); ++i) PutMarker(i, GetSegmentIdx(progress), i == 0);
}

Ref<Tween> DistrictProgressWidget::GetSegmentFillAmountSequence(float from, float to) {
  int before = GetSegmentIdx(from), after = GetSegmentIdx(to);
  if (before == after) return nullptr;
  // The markers are moved now, not when the sequence plays: the first waits unseen at the new
  // boundary, and the second stands in for it at the old one. This needs at least two marker
  // images, or PutMarker throws.
  PutMarker(0, after, 0);
  PutMarker(1, before, 1);
  _flashTransform->SetPosition(GetSegmentStart(after));
  return New<Sequence>()
      ->Append(FadeTo(_flashGraphic, 1, _flashDuration)->SetEase(_flashCurve))
      ->Insert(_segmentChangeDelay, FadeTo(_segmentFills[0], 1, _segmentChangeDuration));
}

int DistrictProgressWidget::GetSegmentIdx(float progress) const {
  // With four segments, 0.6 gives int(2.4) = 2, and 1 or more gives 4. Zero and below give 0.
  return progress > 0 ? int(std::min(progress, 1.0f) * float(_segments.size())) : 0;
}

Vec3 DistrictProgressWidget::GetSegmentStart(int index) const {
  // A segment starts where the one before it ends, so index 4 of four segments is the end of the
  // bar.
  return (index == 0 ? _segmentsBegin : _segments.at(size_t(index - 1)).SegmentEnd)->Position();
}

void DistrictProgressWidget::PutMarker(size_t marker, int segment, float alpha) {
  _segmentFills.at(marker)->GetTransform().SetPosition(GetSegmentStart(segment));
  _segmentFills[marker]->SetAlpha(alpha);
}

}  // namespace town::map
