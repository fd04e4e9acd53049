/*
 * Turns what the channels tell about selection, dragging and hints into motion of the item views,
 * a marked cell and the hint line. A drag goes from lifting over following to putting down, and
 * `_heldId` decides which of these is due. Views are looked up by id every time, as an item may be
 * gone by then.
 */
#include "game/minigames/merge/display/GridPointerLogic.h"

namespace minigames::merge {

GridPointerLogic::GridPointerLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _board(*_ctx.Game.Board), _channels(*_ctx.Game.Channels) {
  AddTo(this, _channels.SelectedGridItem->Subscribe([this](auto& selection) {
    ShowSelection(selection);
    // Only a selection by the player's own tap gets the wobble and the sound; any other just marks
    // the cell.
    if (selection && selection->IsOnUserTap) AnswerTap(selection->Item.Id);
  }));
  AddTo(this, _channels.DragData->Subscribe([this](auto& drag) { ShowDrag(drag); }));
  AddTo(this, _channels.CombineHint->Subscribe([this](auto& hint) { ShowCombineHint(hint); }));
  AddTo(this, _channels.BoosterTargetItem->Subscribe([this](auto& targetId) { ShowTimeBoosterLine(targetId); }));
}

void GridPointerLogic::ShowDrag(const std::optional<GridItemDragData>& drag) {
  // With another item in hand, the last one is put down first, which empties `_heldId`, so the new
  // one starts by being lifted.
  if (_heldId && (!drag || drag->Item.Id != *_heldId)) PutDown();
  auto view = drag ? _ctx.Items->Find(drag->Item.Id) : nullptr;
  if (!view) return;
  _fingerPlace = drag->Place;
  Vec3 finger = _ctx.View->PlaceToWorldPos(_fingerPlace);
  if (_heldId) {
    view->ItemAnimator->Drag(finger);
  } else {
    _heldId = drag->Item.Id;
    view->SetIdle("");
    view->ItemAnimator->PlayDragStartAnimation(finger);
  }
}

// It may be elsewhere by now, or gone.
void GridPointerLogic::PutDown() {
  int id = *std::exchange(_heldId, {});
  _ctx.Items->UpdateState(id);
  auto view = _ctx.Items->Find(id);
  auto place = _ctx.Items->PlaceOf(id);
  if (!view || !place) return;
  view->ItemAnimator->ResetDrag();
  // Clamping changes only a place outside the board: with 7 columns, x = 7.5 becomes 7, the two
  // differ, and the item goes back with a recoil.
  if (_fingerPlace == glm::clamp(_fingerPlace, Vec2(0), Vec2(_board.Grid->Size()))) {
    view->ItemAnimator->PlayMoveAnimation(*place);
  } else {
    view->ItemAnimator->PlayMoveAnimationWithRecoil(*place);
  }
}

void GridPointerLogic::ShowSelection(const std::optional<GridItemSelectionData>& selection) {
  if (!selection) return _ctx.View->DeselectCell();
  _ctx.View->SelectCell(selection->CellCoord);
}

void GridPointerLogic::AnswerTap(int itemId) const {
  if (auto view = _ctx.Items->Find(itemId)) view->ItemAnimator->Wobble();
  TryInvoke(_ctx.Game.PlaySound, MergeSound::ItemSelected);
}

void GridPointerLogic::ShowCombineHint(const std::optional<CombineHintData>& hint) {
  auto first = hint ? _ctx.Items->Find(hint->FirstItemId) : nullptr;
  auto second = hint ? _ctx.Items->Find(hint->SecondItemId) : nullptr;
  // The last pair is restored before the new one starts to lean; the other way round, an item that
  // is in both hints would lose its new animation.
  if (auto last = std::exchange(_combineHint, hint)) {
    for (int id : {last->FirstItemId, last->SecondItemId}) {
      if (auto view = _ctx.Items->Find(id)) view->ItemAnimator->RestoreBody();
    }
  }
  if (!first || !second) return;
  auto& config = _ctx.ConfigPack->CombineHintConfig;
  Vec3 firstPlace = first->GetTransform().Position(), secondPlace = second->GetTransform().Position();
  first->ItemAnimator->PlayHintAnimation(secondPlace, config.HintLoopDurationSec, config.HintLoopsCount);
  second->ItemAnimator->PlayHintAnimation(firstPlace, config.HintLoopDurationSec, config.HintLoopsCount);
}

void GridPointerLogic::ShowTimeBoosterLine(std::optional<int> targetId) const {
  auto placeOf = [this](std::optional<int> id) {
    auto view = id ? _ctx.Items->Find(*id) : nullptr;
    return view ? Ref<Transform>(&view->GetTransform()) : nullptr;
  };
  auto& hint = _channels.TimeBoosterHint->Value();
  // Only a change of the target leads here, so the booster's hint has to be set before it.
  _ctx.View->HintLine->SetOrigin(placeOf(hint ? std::optional(hint->BoosterId) : std::nullopt));
  _ctx.View->HintLine->SetTarget(placeOf(targetId));
}

}  // namespace minigames::merge
