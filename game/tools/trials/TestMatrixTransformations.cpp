/*
 * On each update, makes a matrix from each of two lists of points, and moves one marker to where
 * the change between them takes the other. Nothing moves until it is switched on and both markers
 * are set.
 */
#include "game/tools/trials/TestMatrixTransformations.h"

#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"
#include "game/core/ext/CommonUtils.h"

namespace tools {

COMPONENT(TestMatrixTransformations)

namespace CommonUtils = core::CommonUtils;

namespace {

Mat4 FrameOf(const std::vector<Ref<Transform>>& points) {
  return CommonUtils::MatrixFromPoints(points[0]->Position(), points[1]->Position(), points[2]->Position(),
                                       points[3]->Position());
}

}  // namespace

void TestMatrixTransformations::Fields(engine::Fields& f) {
  f("SystemTransformsFrom", _systemTransformsFrom);
  f("SystemTransformsTo", _systemTransformsTo);
  f("MarkerFrom", _markerFrom);
  f("MarkerTo", _markerTo);
  f("CanExecute", _canExecute);
}

void TestMatrixTransformations::OnUpdate() {
  if (!_canExecute || !_markerFrom || !_markerTo) return;
  // `FrameOf` reads elements 0 to 3 without a check, so shorter lists must not get that far.
  // Further points are ignored.
  if (_systemTransformsFrom.size() < 4 || _systemTransformsTo.size() < 4) return;
  Mat4 change = CommonUtils::GetTransformationMatrix(FrameOf(_systemTransformsFrom), FrameOf(_systemTransformsTo));
  _markerTo->SetPosition(Vec3(change * Vec4(_markerFrom->Position(), 1)));
}

}  // namespace tools
