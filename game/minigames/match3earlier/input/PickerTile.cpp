/*
 * Follows the first touch frame by frame and turns it into selections, swaps, set-off bonuses and
 * used boosters. A press goes to Pick, and the finger's way since the last frame goes to
 * DragToTile, which is the one way into a swap: a tap beside the selected piece swaps as well,
 * because Pick leaves the selection alone and the same Update then takes the tap for a drag.
 * SwitchTile exchanges the pieces on the board at once, and Decide later lets the swap stand or
 * takes it back. While _isSwitching is set, new presses are ignored, so only one swap is under way
 * at a time.
 */
#include "game/minigames/match3earlier/input/PickerTile.h"

#include "engine/input/Input.h"
#include "engine/streams/Timers.h"
#include "engine/tweens/Sequence.h"
#include "game/core/input/InputUtils.h"
#include "game/minigames/match3/data/SaveSystem.h"

namespace minigames::match3earlier {

using match3::BoosterType;

namespace {

// The same cell gives 0 and a diagonal one 2, so neither counts as a neighbour.
bool IsNextTo(IntVec2 a, IntVec2 b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y) == 1; }

bool IsReady(const Ref<GamePiece>& piece) { return piece && piece->CanBePicked(); }

// A rainbow ball has no use for eggs and blocks.
bool IsUnswappable(PieceType a, PieceType b) {
  // This relies on the order of PieceType: whatever comes after the airplane is refused by the
  // ball.
  auto ball = PieceType::RainbowBall_10, last = PieceType::Airplane_11;
  return (a == ball && b > last) || (b == ball && a > last);
}

}  // namespace

PickerTile::PickerTile(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Channels->CurrentBooster->Changes().Subscribe([this](auto& booster) {
    // One that is put away lets go of its piece, unless it is swapping that already.
    if (booster || (_isHooked && !_isSwitching)) Deselect();
  }));
  AddTo(this, _ctx.Channels->IsWinning->Subscribe([this] { Deselect(); }));
  AddTo(this, EveryFrame().Subscribe([this] { Update(); }));
}

void PickerTile::Update() {
  // It may have fallen out of its cell, or gone.
  if (_selected && (_ctx.Board->GetPiece(*_selected) != _selectedPiece || (_isHooked && !_selectedPiece))) Deselect();
  auto* touch = The<Input>().PrimaryTouch();
  if (_ctx.Channels->IsDecided || !touch || touch->Phase == PointerPhase::Canceled) {
    _isTouched = false;
    return;
  }
  if (touch->Phase == PointerPhase::Pressed) {
    auto cell = CellAt(touch->Position);
    // A press that is refused here stays refused until the finger is lifted, even if the swap ends
    // meanwhile.
    _isTouched = cell && !_isSwitching && !InputUtils::IsPointerOverUi(touch->Position);
    if (_isTouched) Pick(*cell);
  }
  // A fast finger may cross several cells in a frame, so the places between are tried too.
  // SwitchTile clears the selection, which ends the loop and keeps a press to one swap.
  for (Vec2 place : InputUtils::StepsBetween(touch->Position - touch->Delta, touch->Position)) {
    if (!_isTouched || !_selected) break;
    if (auto cell = CellAt(place)) DragToTile(*cell);
  }
  if (!touch->IsDown()) _isTouched = false;
}

std::optional<IntVec2> PickerTile::CellAt(Vec2 screenPoint) const {
  IntVec2 cell(glm::round(Vec2(_ctx.Camera->ScreenToWorld(Vec3(screenPoint, 0)))));
  auto& touchable = _ctx.Channels->TouchableCells;
  bool isTouchable = !_ctx.Channels->IsShuffling && (!touchable || std::ranges::count(*touchable, cell) > 0);
  return isTouchable && _ctx.Board->HasCell(cell) ? std::optional(cell) : std::nullopt;
}

void PickerTile::Pick(IntVec2 cell) {
  // Deselect leaves the hook's flag as it is, so one left over from a lost selection is dropped
  // here. During a swap Pick isn't called, and Decide still finds the flag.
  if (!_selected) _isHooked = false;
  if (TryUseBooster(cell) || _ctx.Board->IsLocked(cell)) return;
  bool isNext = _selected && IsNextTo(*_selected, cell);
  // This only tells which two cells the hook is used on. The swap follows from the drag in Update.
  if (_isHooked && isNext) return _ctx.Channels->UseBooster->ExecuteEach(*_selected, cell);
  if (_isHooked) {
    Deselect();
    return _ctx.Channels->CurrentBooster->Set(std::nullopt);
  }
  // The finger is on it now, as if it had come from the selected piece.
  if (isNext) return;
  // A bonus that was set off already is no longer ready, so more taps don't set it off again.
  bool isSecondTap = _selected == cell && IsReady(_selectedPiece) && IsBonus(_selectedPiece->Type);
  isSecondTap ? SetOff(cell) : Select(cell);
}

bool PickerTile::TryUseBooster(IntVec2 cell) {
  auto booster = _ctx.Channels->CurrentBooster->Value();
  bool isHook = booster == BoosterType::Swap;
  // With a piece already selected, the hook is past its first step, and Pick goes on with the
  // second cell. Other boosters may be used on locked cells too.
  if (!booster || (isHook && (_selected || _ctx.Board->IsLocked(cell)))) return false;
  Deselect();
  // On a cell without a ready piece the hook takes hold of nothing, but its use is still announced
  // and the tap is spent.
  _isHooked = isHook && IsReady(_ctx.Board->GetPiece(cell));
  if (_isHooked) {
    _selected = cell;
    _selectedPiece = _ctx.Board->GetPiece(cell);
  }
  _ctx.Channels->UseBooster->ExecuteEach(cell, std::nullopt);
  _ctx.Channels->Selected->ExecuteEach(cell);
  return true;
}

void PickerTile::SetOff(IntVec2 cell) {
  constexpr float Fuse = 0.15f;
  auto& channels = *_ctx.Channels;
  auto piece = _ctx.Board->GetPiece(cell);
  Deselect();
  // Setting off a bonus counts as a swap of the cell with itself and goes through the same
  // channels, so it costs a move as well.
  channels.LastSwap = {cell, cell};
  channels.UseBonus->ExecuteEach(piece, Fuse, nullptr);
  channels.Swapping->ExecuteEach(cell, cell);
  channels.UsedBonus->ExecuteEach(piece->Type);
  channels.Swapped->ExecuteEach();
}

void PickerTile::Select(IntVec2 cell) {
  Deselect();
  _selected = cell;
  _selectedPiece = _ctx.Board->GetPiece(cell);
  // An empty cell stays selected without being announced, until a piece comes into it and Update
  // lets go.
  if (!_selectedPiece) return;
  _selectedPiece->Select(true);
  _ctx.Channels->Selected->ExecuteEach(cell);
}

void PickerTile::Deselect() {
  _selected.reset();
  if (auto piece = std::exchange(_selectedPiece, nullptr)) piece->Select(false);
}

// Needs a selection. A finger that still rests on the selected cell is turned away by IsNextTo.
void PickerTile::DragToTile(IntVec2 cell) {
  if (!IsNextTo(*_selected, cell) || _ctx.Board->IsLocked(cell) || _ctx.Board->IsLocked(*_selected)) return;
  auto clicked = _ctx.Board->GetPiece(*_selected), target = _ctx.Board->GetPiece(cell);
  if (IsReady(clicked) && IsReady(target)) SwitchTile(clicked, target);
}

void PickerTile::SwitchTile(const Ref<GamePiece>& clicked, const Ref<GamePiece>& target) {
  // By then nobody sees any more that they are on their way.
  constexpr float ShareBeforeDecision = 0.75f;
  // Taken before Exchange, which gives both pieces new positions.
  IntVec2 from = clicked->Position, to = target->Position;
  Deselect();
  _isSwitching = true;
  // Now, as the level may be won on the way.
  if (_isHooked) The<match3::SaveSystem>().Progress().ListBoosterData[size_t(BoosterType::Swap)].SubtractNumber(1);
  // Set before Swapping is announced, so that those who listen to it can already read the new
  // pair.
  _ctx.Channels->LastSwap = {from, to};
  _ctx.Channels->Swapping->ExecuteEach(from, to);
  if (from.y == to.y && _ctx.Audio) _ctx.Audio->Swipe(from.x < to.x);

  Exchange(clicked, target);
  New<Sequence>()->AppendInterval(clicked->SwapDuration * ShareBeforeDecision)->Append(this, [this, clicked, target] {
    Decide(clicked, target);
  });
}

// The cells change at once, while each piece is told where it came from so that it can be shown on
// its way. A second call with the same pieces puts them back.
void PickerTile::Exchange(const Ref<GamePiece>& a, const Ref<GamePiece>& b) {
  IntVec2 from = a->Position, to = b->Position;
  _ctx.Board->Place(a, to);
  _ctx.Board->Place(b, from);
  a->Swap(from);
  b->Swap(to);
}

DestroyPieces::Group PickerTile::MatchOf(const Ref<GamePiece>& piece) const {
  return piece ? _ctx.Destroyer->MatchAt(piece->Position) : DestroyPieces::Group();
}

void PickerTile::Decide(const Ref<GamePiece>& clicked, const Ref<GamePiece>& target) {
  // Both matches are looked up before anything is cleared, as clearing one could change the other.
  auto first = MatchOf(clicked), second = MatchOf(target);
  if (clicked && target && !_isHooked) {
    // If something else has hit one of the two on the way, the swap stands without a match. A
    // rainbow ball and a block are swapped back even then.
    bool isHit = clicked->IsMarkedDestroy() || target->IsMarkedDestroy();
    bool doesNothing = first.empty() && second.empty() && !IsBonus(clicked->Type) && !IsBonus(target->Type);
    if ((doesNothing && !isHit) || IsUnswappable(clicked->Type, target->Type)) {
      // Swapped isn't announced on this path, so the attempt costs no move. _isSwitching stays set
      // until both are back.
      Exchange(clicked, target);
      New<Sequence>()->AppendInterval(clicked->SwapDuration)->Append(this, [this, clicked, target] {
        EndSwitching(clicked, target);
        // What has landed beside them meanwhile couldn't match with them.
        for (auto& piece : {clicked, target}) {
          if (piece && !piece->IsMarkedDestroy())
            _ctx.Destroyer->FindMatchesAt(piece->Position,
                                          {.TypeDestroyPiece = TypeDestroyPiece::Collapse, .Collapse = piece});
        }
      });
      return;
    }
  }

  // The flag is taken first and _isSwitching is still set, so emptying the booster doesn't make
  // the constructor's handler deselect anything.
  bool isByHook = std::exchange(_isHooked, false);
  if (isByHook) _ctx.Channels->CurrentBooster->Set(std::nullopt);
  EndSwitching(clicked, target);
  for (auto& group : {first, second}) {
    // The target has come to where the finger began.
    if (!group.empty())
      _ctx.Destroyer->Clear(
          group,
          {.TypeDestroyPiece = TypeDestroyPiece::Swap, .SwappedFirstPiece = target, .SwappedSecondPiece = clicked});
  }
  // A swap by the hook clears matches, but sets off no bonus and costs no move.
  if (isByHook) return;
  // Comes after the clearing, so that a bonus which went with a match is marked by now and isn't
  // used twice.
  TryUseBonus(clicked, target);
  _ctx.Channels->Swapped->ExecuteEach();
}

void PickerTile::EndSwitching(const Ref<GamePiece>& clicked, const Ref<GamePiece>& target) {
  _isSwitching = false;
  for (auto& piece : {clicked, target}) {
    if (piece) piece->EndSwap();
  }
}

void PickerTile::TryUseBonus(const Ref<GamePiece>& clicked, const Ref<GamePiece>& target) {
  auto isUsable = [](auto& piece) { return piece && IsBonus(piece->Type) && !piece->IsMarkedDestroy(); };
  auto& channels = *_ctx.Channels;
  // Two bonuses go off as one use, with the clicked one leading and the target as its partner.
  if (isUsable(clicked) && isUsable(target)) {
    channels.UsedBonus->ExecuteEach(clicked->Type);
    channels.UseBonus->ExecuteEach(clicked, 0, target);
    // It has gone off with the other one.
    target->GoOff();
    return;
  }
  // At most one of them is usable here, and the loop finds which. A rocket and a ball give the
  // same use whichever of them was dragged.
  for (auto& [bonus, other] : {std::pair(clicked, target), std::pair(target, clicked)}) {
    if (!isUsable(bonus)) continue;
    channels.UsedBonus->ExecuteEach(bonus->Type);
    channels.UseBonus->ExecuteEach(bonus, 0, other);
  }
}

}  // namespace minigames::match3earlier
