/*
 * Turns touches into actions of the merge game. A tap selects what lies in a cell, uses it if it
 * is selected already, or claims an order beside the board. A swipe selects at its start, shows
 * the item under the finger through `DragData`, and at its end merges, boosts, swaps or moves it.
 * `Down`, `Drag` and `Up` are tied together by `_held`, while the selection, the drag and the
 * cells that are allowed lie in the shared channels.
 */
#include "game/minigames/merge/controls/UserControlLogic.h"

#include "engine/host/Application.h"
#include "game/minigames/merge/actions/ActivateItemGameActionLogic.h"
#include "game/minigames/merge/actions/BoostItemGameActionLogic.h"
#include "game/minigames/merge/actions/ClaimOrderGameActionLogic.h"
#include "game/minigames/merge/actions/CombineItemsGameActionLogic.h"
#include "game/minigames/merge/actions/EnergyItemGameActionLogic.h"
#include "game/minigames/merge/actions/MoveItemGameActionLogic.h"
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"
#include "game/minigames/merge/actions/SwapItemsGameActionLogic.h"
#include "game/minigames/merge/actions/UseGridGeneratorGameActionLogic.h"
#include "game/minigames/merge/items/DropTarget.h"

namespace minigames::merge {

namespace {

// A finger at the edge of the board means the cells there.
constexpr float HalfACell = 0.5f;

// No cells at all means no limit, so an empty list lets any cell through.
bool Allows(const Collection<Coord>& cells, IntVec2 cell) {
  return cells.Count() == 0 || std::ranges::find(cells, Coord(cell)) != cells.end();
}

}  // namespace

UserControlLogic::UserControlLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _game(_ctx.Rules->Parts()), _channels(*_game.Channels) {
  // What is selected anew lies where it is.
  AddTo(this, _channels.SelectedGridItem->Changes().Subscribe([this] { _channels.DragData->Set({}); }));
  // A window may lose the player's attention, and with it the finger, and go on.
  AddTo(this, Merge({_game.ApplicationFocus->Changes(), The<Application>().FocusChanged()}).Subscribe([this] {
    _game.Selection->Deselect();
  }));
}

void UserControlLogic::Tap(Vec2 screenPos) {
  _channels.DragData->Set({});
  auto place = PlaceOnBoard(screenPos, 0);
  if (!place) {
    // As long as taps are bound to certain cells, orders can't be claimed either.
    auto order = _channels.InputTapCells->Count() == 0 ? TryInvoke(_ctx.ScreenPosToOrder, screenPos) : nullptr;
    if (order) _ctx.Rules->ClaimOrder->Execute(order);
    return;
  }
  IntVec2 cell(*place);
  auto item = _game.Board->ItemAt(cell);
  if (!Allows(*_channels.InputTapCells, cell) || (item && item->IsHidden())) return;
  // A locked item can be selected, but a second tap selects it again instead of using it. An empty
  // cell goes on as null to `SelectItem`.
  if (item && item == _channels.SelectedItem->Value() && !item->IsInactive()) return Use(item);
  _game.Selection->SelectItem(item, true);
}

void UserControlLogic::Use(const Ref<ItemEntity>& item) {
  // Until it answers `Already`, the activation takes the tap, and nothing is generated or
  // consumed.
  if (item->Activation() && _ctx.Rules->Activate->TryActivate(*item) != ActivateItemStatus::Already) return;
  if (item->Generator()) _ctx.Rules->UseGenerator->Execute(item);
  if (item->Meta()->SpecialItem) _ctx.Rules->ConsumeEnergy->Execute(item);
}

void UserControlLogic::Down(Vec2 screenPos) {
  // A down that is refused below must not leave the item of an earlier swipe to `Drag` and `Up`.
  _held = nullptr;
  auto place = PlaceOnBoard(screenPos, 0);
  if (!place || _channels.LockDownInput->Value() || !Allows(*_channels.InputDownCells, IntVec2(*place))) return;
  auto item = _game.Board->ItemAt(IntVec2(*place));
  if (item && item->IsHidden()) return;
  _game.Selection->SelectItem(item);
  _held = item;
}

void UserControlLogic::Drag(Vec2 screenPos) {
  auto item = _channels.SelectedItem->Value();
  // What was selected before may lie elsewhere, and stays there.
  if (!item || item != _held || !item->IsActive() || !PlaceOnBoard(screenPos, HalfACell)) return;
  // This place isn't clamped, so the item may follow the finger half a cell over the edge, while
  // `Up` drops it within the board.
  _channels.DragData->Set(GridItemDragData{*item->GridItem(), _ctx.ScreenPosToPlace(screenPos)});
}

void UserControlLogic::Up(Vec2 screenPos) {
  auto item = _channels.SelectedItem->Value();
  auto place = PlaceOnBoard(screenPos, HalfACell);
  // With another finger it may have been sold meanwhile.
  auto held = std::exchange(_held, nullptr);
  // After a down on an empty cell both may be null, which must not pass for a held item.
  bool isHeld = item && item == held;
  if (isHeld && place && !_channels.LockUpInput->Value() && Allows(*_channels.InputUpCells, IntVec2(*place))) {
    Drop(item, *place);
  }
  _channels.DragData->Set({});
}

void UserControlLogic::Drop(const Ref<ItemEntity>& item, Vec2 place) {
  // Asked before the cell is looked at, since the target may lie elsewhere, even when the booster
  // is put back on its own cell.
  if (auto attracted = TryInvoke(_ctx.GetTimeBoosterAttractTarget, place, item)) {
    return _ctx.Rules->Boost->Execute(item, attracted);
  }
  auto alike = TryGetIntersectingItem(*_game.Board, *item, place, _ctx.MinItemsIntersection);
  // What is locked itself stays where it is, whatever it is dropped on.
  if (!item->IsActive()) return;
  if (alike && !alike->IsHidden()) {
    // Those that can't be merged any further stay where they are, and nothing is selected.
    return _game.Selection->SelectItem(_ctx.Rules->Combine->Execute(item, alike));
  }

  // Cutting off the fraction gives the cell: (1.4, 1.3) lies in (1, 1).
  auto target = _game.Board->ItemAt(IntVec2(place));
  if (target == item) return;
  if (target) return DropOnOther(item, target);
  _ctx.Rules->Move->Execute(item, IntVec2(place));
  _game.Selection->SelectItem(item);
}

void UserControlLogic::DropOnOther(const Ref<ItemEntity>& item, const Ref<ItemEntity>& target) {
  if (item->Meta()->Booster && (target->Generator() || target->Activation())) {
    _ctx.Rules->Boost->Execute(item, target);
  } else if (target->Meta() != item->Meta() && target->IsActive()) {
    _ctx.Rules->Swap->Execute(item, target);
    _game.Selection->SelectItem(item);
  }
}

std::optional<Vec2> UserControlLogic::PlaceOnBoard(Vec2 screenPos, float margin) const {
  Vec2 place = _ctx.ScreenPosToPlace(screenPos);
  Vec2 size(_game.Board->Grid->Size());
  bool isBeside = place.x < -margin || place.y < -margin || place.x >= size.x + margin || place.y >= size.y + margin;
  if (isBeside) return {};
  // Pulls the margin onto the board: 7.3 on a board 7 wide becomes 6.99, hence cell 6, where 7
  // would be no cell.
  return glm::clamp(place, Vec2(0), size - 0.01f);
}

}  // namespace minigames::merge
