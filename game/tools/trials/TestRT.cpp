/*
 * Each update takes the place of the second rectangle in its own parent, converts it to the parent
 * of the first, and moves the first there. The three positions among the fields are only results:
 * what is typed into them is overwritten by the next update.
 */
#include "game/tools/trials/TestRT.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Register.h"
#include "game/core/ext/CommonUtils.h"

namespace tools {

COMPONENT(TestRT)

namespace CommonUtils = core::CommonUtils;

void TestRT::Fields(engine::Fields& f) {
  f("Rt1", _rt1);
  f("Rt2", _rt2);
  f("AnchoredPosition1", _anchoredPosition1);
  f("AnchoredPosition2", _anchoredPosition2);
  f("AnchoredPosition2Centered", _anchoredPosition2Centered);
}

void TestRT::OnUpdate() {
  // Both rectangles must be set and have a parent rectangle.
  auto &parent1 = *_rt1->ParentRect(), &parent2 = *_rt2->ParentRect();
  _anchoredPosition2Centered = CommonUtils::GetCenteredAnchoredPoint(*_rt2, parent2);
  Vec3 centered = CommonUtils::TransformPointFrom(parent1, parent2, _anchoredPosition2Centered);
  _rt1->SetAnchoredPosition(Vec2(CommonUtils::ConvertCenteredToAnchoredPoint(*_rt1, centered, parent1)));
  // Read back after the move, so that the field shows where the first one ended up.
  _anchoredPosition1 = Vec3(_rt1->AnchoredPosition(), 0);
  _anchoredPosition2 = Vec3(_rt2->AnchoredPosition(), 0);
  float width = parent2.Size().x;
  Log::Warning("0.5f * ({} * {} + {} + {} * {} - {} - {})", _rt2->AnchorMin().x, width, _rt2->OffsetMin().x,
               _rt2->AnchorMax().x, width, _rt2->OffsetMax().x, width);
}

}  // namespace tools
