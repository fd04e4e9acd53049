/*
 * Shapes the cells of the level track by how far they are from its middle. SetPosition turns a
 * position into a distance from 0 to 1, scales the cell and passes the distance to ApplyDistance,
 * where a level cell moves and fades its signs. SetData has to come before that, since it decides
 * which signs are active. The spacers between levels only shift their content sideways.
 */
#include "game/legacy/levels/LevelCells.h"

#include "engine/canvas/Graphic.h"
#include "engine/math/Mix.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/api/rewards/ProgressData.h"
#include "game/core/view/RoundedFiller.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(MaxLevelProgressCellView)
COMPONENT(LevelProgressCellView)
COMPONENT(DotSpacerCellView)

void MaxLevelProgressCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Button", _button);
  f("Scalable", _scalable);
  f("MinSizeScale", _minSizeScale);
  f("ResizePosition", _resizePosition);
}

void MaxLevelProgressCellView::OnEnable() {
  // Clicked is looked up at the tap, so it may be set or replaced after the cell was enabled.
  AddUntilDisabled(_button->Clicked().Subscribe([this] { TryInvoke(Clicked); }));
}

void MaxLevelProgressCellView::SetPosition(float position) {
  // Both sides count alike. With a resize position of 0.6, position -0.3 gives 0.5, and 0.6 or
  // anything beyond gives 1. The resize position mustn't be 0.
  float distance = std::min(std::abs(position) / _resizePosition, 1.0f);
  // At distance 0.5 and a smallest scale of 32/60 the cell is drawn at about 0.77.
  float scale = Mix(1.0f, _minSizeScale, distance);
  _scalable->SetLocalScale({scale, scale, 1});
  ApplyDistance(distance);
}

void LevelProgressCellView::Fields(engine::Fields& f) {
  MaxLevelProgressCellView::Fields(f);
  f("ProgressFiller", _progressFiller);
  f("Level", _level);
  f("LevelColor", _levelColor);
  f("LockedColor", _lockedColor);
  f("Star", _star);
  f("GlintraIcon", _glintraIcon);
  f("StarPosition", _starPosition);
  f("GlintraIconPosition", _glintraIconPosition);
  f("GlintraIconScale", _glintraIconScale);
}

void LevelProgressCellView::SetData(const api::ProgressData& level) {
  using enum api::RewardStatus;
  _isLocked = level.Blocked;
  _level->SetText(fmt::to_string(level.Level));
  _level->SetColor(_isLocked ? _lockedColor : _levelColor);
  _progressFiller->Owner().SetActive(!_isLocked);
  _progressFiller->SetFillAmount(level.Progress);
  _star->Owner().SetActive(!_isLocked && level.CommonRewards.Status == Available);
  _glintraIcon->Owner().SetActive(!_isLocked && level.GlintraRewards.Status == Available);
  // Has to be last, because ApplyDistance reads the lock and the active signs set above. The cell
  // starts with its look at the edge until the next SetPosition.
  SetPosition(1);
}

void LevelProgressCellView::ApplyDistance(float distance) {
  // A locked level shows no signs, so its number needn't make room at the sides.
  if (_isLocked) return;
  bool hasStar = _star->Owner().IsActive(), hasGlintraIcon = _glintraIcon->Owner().IsActive();
  // The star slides to the centre: from (0, 28) it is at (0, 14) when the distance is 0.5.
  RectOf(*_star).SetAnchoredPosition(Mix(_starPosition, Vec2(0), distance));
  // At the sides, one sign for both is enough.
  RectOf(*_glintraIcon).SetAnchoredPosition(Mix(_glintraIconPosition, Vec2(0), distance));
  RectOf(*_glintraIcon).SetLocalScale(Vec3(Mix(1.0f, _glintraIconScale, distance)));
  // With a star present this icon fades out as both meet in the centre; alone it stays visible and
  // takes the number's place.
  _glintraIcon->SetAlpha(hasStar ? 1 - distance : 1);
  // The number fades only if a sign arrives to cover it. Without one it stays readable at any
  // distance.
  _level->SetAlpha(hasStar || hasGlintraIcon ? 1 - distance : 1);
}

void DotSpacerCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("CellContent", _cellContent);
  f("PosCurve", _posCurve);
  f("PosOffset", _posOffset);
  f("Dots", _dots);
  f("LockedColor", _lockedColor);
}

void DotSpacerCellView::SetPosition(float position) {
  // The curve sees only the distance, and the sign is put back below. With a curve value of 0.5
  // and an offset of 8, a cell left of the middle moves by -4 and one right of it by 4.
  float offset = _posCurve.At(std::abs(position)) * _posOffset;
  _cellContent->SetAnchoredPosition(AxisX, position < 0 ? -offset : offset);
}

void DotSpacerCellView::SetLocked(bool isLocked) {
  if (!isLocked) return;
  for (auto& dot : _dots) dot->SetColor(_lockedColor);
}

}  // namespace legacy
