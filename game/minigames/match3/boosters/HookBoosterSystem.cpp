/*
 * A tap on a chip captures it, a further tap asks for a swap, and a swipe does both, its second
 * tap held back until the grab is over. `_capture` carries the state between these steps: Grab
 * fills it, Run reads it and OnDeactivated empties it. AskForSwap only sets a flag, and the next
 * Run judges the outcome, by when the swap system has had its turn.
 */
#include "game/minigames/match3/boosters/HookBoosterSystem.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/board/ChipComps.h"

namespace match3 {

HookBoosterSystem::HookBoosterSystem(const LevelCtx& level, Ctx ctx, Ref<ChipSwapSystem> swaps)
    : BoosterSystem(level, std::move(ctx)), _swaps(std::move(swaps)) {
  AddTo(this, _channels.BoosterCellSwipe->Subscribe([this](IntVec2 from, IntVec2 step) { CellSwipe(from, step); }));
}

void HookBoosterSystem::CellSwipe(IntVec2 from, IntVec2 step) {
  if (_capture) return;
  CellTapped(from);
  // The tap may not have led to a grab, so the capture is looked at again. From {2, 3} a step of
  // {1, 0} pulls to {3, 3}.
  if (_capture) _capture->Pull = {from + step, Now() + _level.Game->HookConfig.GrabTime};
}

void HookBoosterSystem::Grab(IntVec2 coord) {
  using namespace Directions;
  auto& config = _level.Game->HookConfig;
  _capture = {
      .Coord = coord, .Chip = _grid.ChipAt(coord), .Fx = _level.Effects->Take(config.FxTemplate, Vec3(coord, 0))};
  _capture->Fx->PlayStartAnimation(config.GrabTime);
  _level.Audio->HookGrab();
  LightOnly({coord, coord + Up, coord + Down, coord + Right, coord + Left});
}

void HookBoosterSystem::AskForSwap(IntVec2 to) {
  bool isMoving = _board.IsChipOnMove(_capture->Chip) || _board.IsChipOnMove(_grid.ChipAt(to));
  // Only the four side neighbours are at a squared distance of 1. A diagonal gives 2 and the held
  // cell itself 0, so a second tap on the held chip lets it go.
  if (SquaredDistance(_capture->Coord, to) != 1 || isMoving || !_level.SwapTrack->IsIdling())
    return void(TryDeactivate());
  SetPerforming(true);
  _capture->HasAskedForSwap = true;
  _swaps->Swap(_capture->Coord, to, true);
}

void HookBoosterSystem::Run() {
  if (!_capture) return;
  if (auto* chip = _world.TryGetComp<ChipRefactorComp>(_capture->Chip))
    _capture->Fx->GetTransform().SetPosition(chip->View->GetTransform().Position());

  // This comes before the look at the cell, as a swap in progress may already have put another
  // chip there. Clearing the flag starts FollowSwap once per request.
  if (std::exchange(_capture->HasAskedForSwap, false)) {
    FollowSwap();
  } else if (_grid.ChipAt(_capture->Coord) != _capture->Chip) {
    // It has fallen or burst. A hook that performs stays all the same.
    TryDeactivate();
  } else if (_capture->Pull && Now() >= _capture->Pull->second) {
    // The pull is emptied before the tap, so it can't fire again on the next Run.
    CellTapped(std::exchange(_capture->Pull, std::nullopt)->first);
  }
}

// Nothing is spent on a swap that the board has refused.
Task<> HookBoosterSystem::FollowSwap() {
  constexpr float ShareOfSwap = 0.9f;
  if (_level.SwapTrack->State() == SwappingState::Performing) {
    TryInvoke(_ctx.Use, [this] { Spend(); });
    co_await After(int(1000 * _view.SwapTime * ShareOfSwap));
  }
  // A hook that performs isn't let go, so this has to come before TryDeactivate.
  SetPerforming(false);
  TryDeactivate();
}

void HookBoosterSystem::OnDeactivated() {
  // The state is emptied first, and without a capture there is no effect to end or release.
  auto capture = std::exchange(_capture, std::nullopt);
  if (!capture) return;
  capture->Fx->PlayEndAnimation();
  _level.Effects->Release(capture->Fx, capture->Fx->EndDuration);
  _level.Audio->HookRelease();
}

}  // namespace match3
