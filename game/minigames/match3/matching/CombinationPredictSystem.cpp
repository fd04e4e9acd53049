/*
 * Watches for a quiet board and then either hints at a move or asks for a shuffle. `Run` restarts
 * the wait whenever something disturbs the board; once the wait is over, `FindMove` leaves its
 * cells in `_found`, and `ShowHelp` makes the chips there pulse. The shuffle is asked for only if
 * there is neither a move nor a bonus to use.
 */
#include "game/minigames/match3/matching/CombinationPredictSystem.h"

#include "engine/math/Ease.h"
#include "engine/math/Vector.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/board/IsBoardBusy.h"

namespace match3 {

namespace {

int LargestArea(const Combination* combination) {
  int largest = 0;
  for (auto& shape : combination->PreData()) largest = std::max(largest, shape.Size.x * shape.Size.y);
  return largest;
}

}  // namespace

CombinationPredictSystem::CombinationPredictSystem(const LevelCtx& level) : BoardSystem(level) {
  for (auto& combination : _level.Game->Combinations) _combinations.push_back(&combination);
  // The largest shapes come first, so the hint shows the biggest combination that has a move.
  // Equal areas go by address. These pointers lead into the game's own list, which has to stay in
  // place.
  std::ranges::sort(_combinations, {}, [](auto* one) { return std::pair(-LargestArea(one), one); });
  AddTo(this, _channels.ResetPredictionTimer->Subscribe([this] { _lastActivity = Now(); }));
}

void CombinationPredictSystem::OnDispose() {
  BoardSystem::OnDispose();
  // The pulse doesn't end by itself, as it is made with `SetAutoKill(false)`.
  Cancel(_pulse);
}

void CombinationPredictSystem::Run() {
  if (IsDisturbed()) {
    EndHelp();
    _lastActivity = Now();
  }
  // Chips on the move hide the moves that they are part of, even the very one that is being made.
  if (Now() - _lastActivity < _view.TimeBeforePredict || IsBoardBusy(_level)) return;

  // Starts the wait anew whatever is found, so the search and its hint or request don't repeat on
  // each run.
  _lastActivity = Now();
  if (FindMove()) {
    // With a white list for input no hint is shown, but the move still keeps the shuffle away.
    if (_channels.InputWhiteList->Count() == 0) ShowHelp();
  } else if (!HasUsableBonus()) {
    _channels.StartShuffle->Execute(false);
  }
}

bool CombinationPredictSystem::IsDisturbed() const {
  return _channels.IsOver() || _channels.ActivatedBonuses->Value() > 0 || _channels.IsBoosterMode->Value() ||
         !_doomed.IsEmpty() || !_falling.IsEmpty();
}

bool CombinationPredictSystem::FindMove() {
  for (auto* combination : _combinations) {
    for (int x = 0; x < _grid.Size().x; ++x) {
      for (int y = 0; y < _grid.Size().y; ++y) {
        for (auto& shape : combination->PreData()) {
          // The first fit wins: larger combinations before smaller ones, then the lowest x, then
          // the lowest y.
          if (_board.CheckBoard(shape, {x, y}, _found)) return true;
        }
      }
    }
  }
  return false;
}

bool CombinationPredictSystem::HasUsableBonus() const {
  return std::ranges::any_of(_grid.GetActiveCells(), [this](Cell* cell) {
    return _board.IsActivatable(cell->ChipEntity) && !_board.IsCellBlocked(cell->Position);
  });
}

void CombinationPredictSystem::ShowHelp() {
  auto viewAt = [this](IntVec2 coord) { return _world.GetComp<ChipRefactorComp>(_grid.ChipAt(coord)).View; };
  // A board that is left alone repeats its hint, and asks for no memory.
  if (std::ranges::equal(_found, _pulsing, {}, viewAt)) {
    _pulse->Restart();
    return;
  }
  EndHelp();
  // With a beat of 0.6 seconds a chip scales in until 0.6, out until 0.8, in again until 1.4, and
  // is back to its normal size at 2.0.
  float beat = _view.PredictDuration;
  auto pulse = New<Sequence>();
  for (IntVec2 coord : _found) {
    auto view = _pulsing.emplace_back(viewAt(coord));
    pulse->Insert(0, ScaleTo(view, _view.PredictScaleIn, beat)->SetEase(Ease::OutSine))
        ->Insert(beat, ScaleTo(view, _view.PredictScaleOut, beat / 3))
        ->Insert(beat * 4 / 3, ScaleTo(view, _view.PredictScaleIn, beat)->SetEase(Ease::OutSine))
        ->Insert(beat * 7 / 3, ScaleTo(view, 1.0f, beat));
  }
  // Kept after it has run, so that `Restart` can play it again.
  _pulse = pulse->SetAutoKill(false);
}

void CombinationPredictSystem::EndHelp() {
  Cancel(_pulse);
  // A pulse that is cut short leaves its chips at some size in between.
  for (auto& view : _pulsing) view->GetTransform().SetLocalScale(Vec3(1));
  _pulsing.clear();
}

}  // namespace match3
