/*
 * Sends each gesture to ordinary play or to the booster in hand, once the state of the level
 * allows it. Touches and replays both enter through OnGesture, which announces the gesture and
 * cuts a drag into steps; PassOn then finds the cell and chooses the receiver. Run works apart
 * from that: it runs ordinary play and then makes the touched chip lean after the finger.
 */
#include "game/minigames/match3/input/UserInputFeature.h"

#include "engine/input/Input.h"
#include "game/core/input/InputUtils.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

UserInputFeature::UserInputFeature(const LevelCtx& level, Ref<BoardCameraSystem> screen)
    : BoardSystem(level), _screen(std::move(screen)) {
  AddTo(this, _channels.IsBoosterMode->Subscribe([this](bool isOn) {
    // A swipe begun with the booster must not be finished by an `Up` in a later booster mode.
    if (!isOn) return _boosterSwipe.reset();
    _standard->Suspend();
    // A thumb that has rested on the board wasn't told where to use it.
    _touches->Forget();
  }));
  AddTo(this, Merge({_channels.IsLevelEnd->Changes(), _channels.IsGameEnd->Changes()}).Subscribe([this] {
    _standard->Suspend();
  }));
  _touches =
      AddTo(this, New<UserInputLogic>([this](ActionType action, Vec2 position) { OnGesture(action, position); }));
}

void UserInputFeature::OnGesture(ActionType action, Vec2 position) {
  // Listeners get the drag whole, before it is cut up, so a replay that feeds it back here is cut
  // in the same way.
  _gestures->Execute(action, position);
  // Every action moves the last position, so the `Down` sets the point from which the first drag
  // is stepped.
  Vec2 last = std::exchange(_lastPosition, position);
  if (action != ActionType::Drag) return PassOn(action, position);
  // A fast finger may cross several cells in one frame. Without the steps, a drag from (0, 0) to
  // (2, 0) would miss (1, 0).
  for (Vec2 place : InputUtils::StepsBetween(last, position)) PassOn(action, place);
}

void UserInputFeature::PassOn(ActionType action, Vec2 position) {
  // With no moves left, `Down` and `Up` still pass, but taps and drags don't, so nothing can be
  // picked or swapped.
  if (_channels.IsOver() || (!HasMoves() && (action == ActionType::Click || action == ActionType::Drag))) return;
  auto coord = _screen->ScreenPosToCellCoord(position);
  if (_channels.IsBoosterMode->Value()) {
    OnBoosterGesture(action, coord, position);
  } else if (IsOnWhiteList(coord)) {
    OnStandardGesture(action, coord);
  } else if (action == ActionType::Down) {
    // Or an earlier swipe that never left its cell would be finished by this one.
    _standard->ForgetSwipe();
  }
}

bool UserInputFeature::IsOnWhiteList(std::optional<IntVec2> coord) const {
  auto& allowed = _channels.InputWhiteList->Items();
  // An empty list allows every cell. A place beside the board passes too, since ordinary play uses
  // it to drop a pick.
  return allowed.empty() || !coord || std::ranges::count(allowed, *coord) > 0;
}

void UserInputFeature::OnStandardGesture(ActionType action, std::optional<IntVec2> coord) {
  if (action == ActionType::Drag) _standard->OnCellDrag(coord);
  if (action == ActionType::Click && coord) _standard->OnCellTap(*coord);
  // A touch that starts beside the board clears the old start, or dragging onto the board could
  // swap from there.
  if (action == ActionType::Down) coord ? _standard->OnCellDown(*coord) : _standard->Suspend();
}

void UserInputFeature::OnBoosterGesture(ActionType action, std::optional<IntVec2> coord, Vec2 position) {
  // Drags return before the start is taken out below, so it is still there for the `Up`.
  if (action == ActionType::Drag || (action == ActionType::Up && !IsOnWhiteList(coord))) return;
  auto swipe = std::exchange(_boosterSwipe, std::nullopt);
  if (action == ActionType::Click) _channels.BoosterCellTap->ExecuteEach(coord);
  if (action == ActionType::Down && coord) _boosterSwipe = {*coord, position};
  if (action == ActionType::Up && swipe) {
    Vec2 way = position - swipe->second;
    // Normalizing a zero vector would divide by zero. A way of (30, 10) becomes about (0.95, 0.32)
    // and rounds to (1, 0), while (30, 30) rounds to (1, 1).
    way = glm::length(way) > 1e-5f ? glm::normalize(way) : Vec2(0);
    _channels.BoosterCellSwipe->ExecuteEach(swipe->first, IntVec2(std::lrint(way.x), std::lrint(way.y)));
  }
}

void UserInputFeature::Run() {
  _standard->Run();
  FollowFinger();
}

void UserInputFeature::FollowFinger() {
  constexpr float FarthestPull = 0.4f;
  auto& start = _touches->StartTouchPos();
  // True only in the first run that sees the touch, so the chip is chosen once and sliding on
  // doesn't grab another.
  bool isNewTouch = !std::exchange(_wasTouched, start.has_value()) && start;
  if (isNewTouch) _grabbed = ChipToGrab(*start);
  auto* comp = _world.TryGetComp<ChipRefactorComp>(_grabbed);
  if (!comp) return;

  if (!start || _board.IsChipOnMove(_grabbed) || _level.Holding->IsOnHold(_grabbed)) {
    comp->View->LetGo();
    _grabbed = {};
    return;
  }
  // The pull is measured in cells: 60 pixels with cells of 50 make 1.2, which is cut to 0.4. Only
  // the longer axis is kept below, so the chip leans straight towards one neighbour.
  Vec2 pull = glm::clamp((The<Input>().Position() - *start) / _screen->CellPixels(), -FarthestPull, FarthestPull);
  comp->View->Lean(std::abs(pull.x) > std::abs(pull.y) ? Vec2(pull.x, 0) : Vec2(0, pull.y));
}

EcsEntity UserInputFeature::ChipToGrab(Vec2 position) const {
  auto coord = _screen->ScreenPosToCellCoord(position);
  if (!coord || _channels.IsOver() || !HasMoves() || _channels.IsBoosterMode->Value()) return {};
  return IsOnWhiteList(coord) && !_board.IsCellBlocked(*coord) ? _grid.ChipAt(*coord) : EcsEntity();
}

}  // namespace match3
