/*
 * Lays out levels and the gaps between them as one row and decides where that row rests. New data
 * sets the cell count and padding, reloads the list and then jumps. A cell is filled when it comes
 * into view, and the next late update tells it how far from the middle it is. Level i of
 * `_data.Levels` is cell 2 * i, and the index arithmetic here rests on that. A claim is remembered
 * first and used up by the data that follows.
 */
#include "game/legacy/levels/LevelProgressDelegate.h"

#include "engine/streams/Timers.h"
#include "game/core/scroll/CellPlaces.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/legacy/levels/LevelCells.h"
#include "game/legacy/levels/ScrollLink.h"
#include "game/legacy/partners/looks/ServiceLookView.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"
#include "game/ui/zorvik/screens/widgets/ZorvikSnap.h"

namespace legacy {

COMPONENT(LevelProgressDelegate)

namespace {

// How near to the middle a level must be to be claimed. Any other one comes there first.
constexpr float CanClaimPositionThreshold = 0.35f;
// In seconds: how long the player sees the level that they have claimed, and how long the way from there is.
constexpr float ClaimedJumpDelay = 0.5f, ClaimedJumpMinTime = 0.5f, ClaimedJumpStepTime = 0.05f;
// What is left of the width for the neighbours' neighbours.
constexpr float EdgeRoom = 62;

bool HasReward(const api::ProgressData& level) {
  using enum api::RewardStatus;
  return level.CommonRewards.Status == Available || level.GlintraRewards.Status == Available;
}

}  // namespace

void LevelProgressDelegate::Fields(engine::Fields& f) {
  f("Scroller", _scroller);
  f("Snap", _snap);
  f("ScrollLink", _scrollLink);
  f("LevelCell", _levelCell);
  f("SpacerCell", _spacerCell);
  f("MaxLevelCell", _maxLevelCell);
  f("CellSize", _cellSize);
}

void LevelProgressDelegate::OnAwake() {
  AddContentRaycaster(_scroller->Scroll());
  _scroller->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int index) { return TemplateOf(index); },
      .GetCellsCount = [this] { return CellCount(); },
      .GetCellSize = [this](int index) { return SizeOf(index); },
  }));
  AddTo(this, _scroller->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    if (cell->IsActive()) Fill(cell);
  }));
}

void LevelProgressDelegate::OnSizeChanged() {
  if (_data.Levels.empty()) return;
  // Read before the reload, so that the row can return to the same cell once padding and spacers
  // have their new widths.
  int index = _snap->CurrentIndex();
  FitPadding();
  _scroller->ReloadData();
  _snap->JumpNow(index);
}

void LevelProgressDelegate::FitPadding() {
  // Half of what the middle cell leaves free, so that the first and last cells can reach the
  // middle too: (335 - 60) / 2 gives 137.
  _scroller->Padding.Left = _scroller->Padding.Right = int((GetRect().Size().x - _cellSize) / 2);
  _shownPosition.reset();
}

void LevelProgressDelegate::SetData(LevelProgressData data) {
  _data = std::move(data);
  // A jump still waiting from the last claim aims at an index of the old data, so it is dropped.
  _goingOn->Set(nullptr);
  std::vector<int> spacers;
  for (int i = 1; i < CellCount(); i += 2) spacers.push_back(i);
  _snap->SetCellCount(CellCount());
  _snap->SetIndexesToIgnore(spacers);
  FitPadding();
  _scroller->ReloadData();
  JumpToRelevant();
}

int LevelProgressDelegate::CellCount() const {
  int levels = int(_data.Levels.size());
  // Three levels have two spacers between them, so 5 cells. The end of the track adds a spacer and
  // its own cell, which makes 7.
  return levels == 0 ? 0 : 2 * levels - 1 + (_data.HasLevelCap ? 2 : 0);
}

int LevelProgressDelegate::IndexOf(int level) const {
  auto found = std::ranges::find(_data.Levels, level, &api::ProgressData::Level);
  return found == _data.Levels.end() ? -1 : 2 * int(found - _data.Levels.begin());
}

float LevelProgressDelegate::SizeOf(int index) const {
  // Three cells, two spacers and the edges fill the width: at 335 with cells of 60, a spacer gets
  // (335 - 62 - 180) / 2 = 46.5.
  return index % 2 == 0 ? _cellSize : (GetRect().Size().x - EdgeRoom - 3 * _cellSize) / 2;
}

Ref<ListCellView> LevelProgressDelegate::TemplateOf(int index) const {
  if (index % 2) return _spacerCell;
  return IsMaxLevel(index) ? _maxLevelCell : Ref<MaxLevelProgressCellView>(_levelCell);
}

void LevelProgressDelegate::Fill(const Ref<ListCellView>& cell) {
  int index = cell->DataIndex();
  if (auto look = cell->Owner().GetComponent<ServiceLookView>()) look->Show(_data.Category);
  if (auto spacer = cell.As<DotSpacerCellView>()) {
    // The spacer before the end cell has no level behind it, and `at` would throw for it. Spacer 3
    // looks at level (3 + 1) / 2 = 2.
    bool leadsToLevel = !IsMaxLevel(index + 1);
    spacer->SetLocked(leadsToLevel && _data.Levels.at(size_t(index + 1) / 2).Blocked);
  }
  if (auto level = cell.As<LevelProgressCellView>()) level->SetData(_data.Levels.at(size_t(index) / 2));
  // A level cell passes this cast as well, so levels and the end both get their click handler
  // here.
  if (auto level = cell.As<MaxLevelProgressCellView>()) {
    level->Clicked = OnBehalfOf(this, [this, index] { OnCellClicked(index); });
  }
  // A cell that has just appeared doesn't know its place yet, even if the row stands still.
  _shownPosition.reset();
}

float LevelProgressDelegate::NormalizedPositionOf(int index) const {
  float place = CenterOf(*_scroller, index) - _scroller->ScrollPosition();
  // 0 is the middle and -1 and 1 are the edges. In a viewport of 335, a center at 251.25 gives
  // 0.5.
  return std::clamp(2 * place / _scroller->ViewportSize() - 1, -1.0f, 1.0f);
}

void LevelProgressDelegate::OnLateUpdate() {
  float position = _scroller->ScrollPosition();
  // An empty `_shownPosition` equals no float, so a reset forces one more round.
  if (_shownPosition == position) return;
  _shownPosition = position;
  for (int i = _scroller->FirstDataIndex(); i <= _scroller->LastDataIndex(); ++i) {
    auto cell = _scroller->CellViewAt(i);
    if (auto* level = dynamic_cast<ILevelCellView*>(cell.Get())) level->SetPosition(NormalizedPositionOf(i));
  }
  UpdateMaxLevelTransition();
}

void LevelProgressDelegate::UpdateMaxLevelTransition() {
  float transition = 1;
  if (_data.HasLevelCap) {
    float lastLevel = NormalizedPositionOf(CellCount() - 3), end = NormalizedPositionOf(CellCount() - 1);
    // The share of the way still ahead: with the last level at -0.3 and the end at 0.3, it is 1 -
    // 0.3 / 0.6 = 0.5. Far from the end both places are clamped to the same edge, and the second
    // condition also keeps the divisor above zero.
    if (lastLevel < 0 && end > lastLevel) transition = 1 - std::min(-lastLevel / (end - lastLevel), 1.0f);
  }
  _maxLevelTransition->Set(transition);
}

int LevelProgressDelegate::RelevantIndex() const {
  for (size_t i = 0; i < _data.Levels.size(); ++i) {
    if (HasReward(_data.Levels[i]) || _data.Levels[i].Progress < 1) return 2 * int(i);
  }
  return _data.HasLevelCap ? CellCount() - 1 : -1;
}

void LevelProgressDelegate::JumpToRelevant() {
  // Taking the claimed index out makes it count for one set of data only.
  int relevant = RelevantIndex(), claimed = std::exchange(_claimedIndex, -1);
  bool comesFromClaimed = claimed > 0 && claimed < CellCount();
  _snap->JumpNow(comesFromClaimed ? claimed : std::max(relevant, 0));
  // The other rows have begun anew, even if this one is where it was.
  _scrollLink->SetMaster(_scroller);
  if (!comesFromClaimed || relevant < 0) return;
  // The nearest level is two cells away and takes the minimum. From cell 4 to cell 10 it is 0.5 +
  // 0.05 * 4 = 0.7 seconds.
  float time = ClaimedJumpMinTime + ClaimedJumpStepTime * float(std::max(std::abs(claimed - relevant) - 2, 0));
  // The player may touch another row during the delay, so the track takes the lead again before it
  // moves.
  _goingOn->Set(Timer(ClaimedJumpDelay, TimeKind::Real).Subscribe([this, relevant, time] {
    _scrollLink->SetMaster(_scroller);
    _snap->JumpTo(relevant, time);
  }));
}

void LevelProgressDelegate::OnCellClicked(int index) {
  // Measured before the jump, so that it tells where the level was when it was tapped.
  bool isNear = std::abs(NormalizedPositionOf(index)) < CanClaimPositionThreshold;
  _snap->JumpTo(index);
  // The end cell has no entry in `Levels`.
  if (IsMaxLevel(index)) return;
  auto& level = _data.Levels.at(size_t(index) / 2);
  if (isNear && level.Progress >= 1 && HasReward(level)) TryInvoke(ClaimReward, level.Level);
}

}  // namespace legacy
