/*
 * Runs the single steps: each Show puts up hand, frame or bubble, limits the input where needed
 * and arranges for End to be called. End leads back to the entity, which disposes of the state,
 * and OnDispose takes back the limits and the display. A step that can't be shown calls End too
 * and so counts as passed.
 */
#include "game/minigames/merge/tutorial/TutorialStates.h"

#include "engine/base/Enum.h"
#include "engine/streams/Timers.h"
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"
#include "game/minigames/merge/tutorial/TutorialHandUiView.h"
#include "game/minigames/merge/ui/inventory/InventoryUiView.h"
#include "game/minigames/merge/ui/items/ItemInfoDisplayLogic.h"
#include "game/minigames/merge/ui/items/ItemInfoUiView.h"

namespace minigames::merge {

std::vector<Ref<ItemEntity>> FindActive(const Board& board, std::string_view metaId) {
  std::vector<Ref<ItemEntity>> items;
  for (auto& [id, item] : *board.Items) {
    if (item->IsActive() && item->Meta()->Id == metaId) items.push_back(item);
  }
  return items;
}

void BaseState::Execute() {
  _ctx.Game.Analytics->SendStartTutorialState(int(_step));
  Log::Info("Merge2.Tutorial.OnEnter -> {} | {}", engine::NameOf(_step), int(_step));
  Show();
}

// Resets everything that a Show may have changed, whichever step it was. A Show that restricts
// another channel needs its counterpart here, or the restriction outlasts the step.
void BaseState::OnDispose() {
  Log::Info("Merge2.Tutorial.OnExit -> {} | {}", engine::NameOf(_step), int(_step));
  auto& channels = *_ctx.Game.Channels;
  for (auto& permission : {channels.CanClaim, channels.CanTake}) permission->Set(true);
  for (auto& lock : {channels.LockDownInput, channels.LockUpInput, channels.CombineHintIsLocked}) lock->Set(false);
  for (auto& cells : {channels.InputTapCells, channels.InputDownCells, channels.InputUpCells}) cells->Clear();
  // When the whole game ends, the scene is gone first.
  if (!_ctx.Scene) return;
  _ctx.Display->HideAll();
  _ctx.Scene->ItemInfoUiView->SetVisible(true);
}

void BaseState::EndWhenItemsChange() {
  AddTo(this, _ctx.Game.Board->Items->CountChanged().Subscribe([this] { End(); }));
}

// Skipping goes through the same End as success, so a skipped step is recorded as passed.
void BaseState::ShowSkipButton() const {
  _ctx.Scene->ItemInfoUiView->SetVisible(false);
  _ctx.Display->ShowSkipButton(OnBehalfOf(this, [this] { End(); }));
}

void BaseState::AllowOnly(std::optional<IntVec2> tappedAndTaken, std::optional<IntVec2> droppedOn) const {
  // An empty list is what OnDispose leaves when the board is given back, so it can't stand for
  // "nothing". A cell outside the board makes the list allow no real one.
  constexpr IntVec2 Nowhere{-1, -1};
  auto& channels = *_ctx.Game.Channels;
  channels.InputTapCells->Add(tappedAndTaken.value_or(Nowhere));
  channels.InputDownCells->Add(tappedAndTaken.value_or(Nowhere));
  channels.InputUpCells->Add(droppedOn.value_or(Nowhere));
}

void SimpleMerge::Show() {
  using Place = std::tuple<bool, int, int>;
  // Sorts free items before locked ones, then by x and y. A locked item at x = 0 and a free one at
  // x = 2 have the keys (true, 0, 0) and (false, 2, 0), so the free one comes first and is
  // dragged. Of more than two items the first two are taken, and those without a cell are left
  // out.
  std::map<Place, Ref<ItemEntity>> items;
  for (auto& item : _items) {
    if (auto cell = _ctx.Game.Board->CoordOf(*item)) items[{!item->IsActive(), cell->x, cell->y}] = item;
  }
  if (items.size() < 2) {
    Log::Info("Merge2.Tutorial.Fail -> There are not enough coords for comparison");
    return End();
  }
  auto& dragged = items.begin()->second;
  auto& other = std::next(items.begin())->second;
  EndWhenItemsChange();
  _ctx.Display->ShowHandSwipe(_ctx.Display->SpotOf(dragged), _ctx.Display->SpotOf(other));
  // An optional step is a mere hint: the hand is shown, and the player stays free to do something
  // else.
  if (!IsMandatory(Step())) return;

  // The frame and the allowed cells are fixed here, while the hand follows the items.
  IntVec2 from = *_ctx.Game.Board->CoordOf(*dragged), to = *_ctx.Game.Board->CoordOf(*other);
  _ctx.Display->ShowFrame(_ctx.Display->SpotOf(from, to), true);
  ShowSkipButton();
  _ctx.Game.Channels->CanClaim->Set(false);
  _ctx.Game.Channels->CanTake->Set(false);
  AllowOnly(from, to);
}

void GeneratorTap::Show() {
  auto cell = _ctx.Game.Board->CoordOf(*_generator);
  if (!cell) {
    Log::Info("Merge2.Tutorial.Fail -> The coordinates are null");
    return End();
  }
  // Not EndWhenItemsChange, as one new item may not be enough; CheckExitTrigger decides.
  AddTo(this, _ctx.Game.Board->Items->CountChanged().Subscribe([this] { CheckExitTrigger(); }));
  _ctx.Display->ShowHandDoubleTap(_ctx.Display->SpotOf(_generator));
  _ctx.ItemInfo->ShowGeneratorHint();
  if (!IsMandatory(Step())) return;

  auto& channels = *_ctx.Game.Channels;
  _ctx.Display->ShowFrame(_ctx.Display->SpotOf(_generator), true);
  ShowSkipButton();
  channels.CombineHintIsLocked->Set(true);
  channels.CanClaim->Set(false);
  channels.CanTake->Set(false);
  channels.LockDownInput->Set(true);
  channels.LockUpInput->Set(true);
  AllowOnly(cell);
}

void GeneratorTap::CheckExitTrigger() {
  // Tree1 as the required item ends the step at two free ones, whether they came from the
  // generator or were there before.
  if (_requiredItemIdPair.empty() || FindActive(*_ctx.Game.Board, _requiredItemIdPair).size() >= 2) return End();
  // What has come out lies below the hand. The next one takes a single tap, as the generator is selected now.
  constexpr double TimeToLook = 1.2;
  _ctx.Scene->TutorialHandUiView->HideInstant();
  // Setting a new timer drops the one still waiting, so after quick taps the hand returns 1.2
  // seconds after the last change.
  _handsReturn->Set(
      Timer(TimeToLook).Subscribe([this] { _ctx.Display->ShowHandTap(_ctx.Display->SpotOf(_generator)); }));
}

void OrdersTap::Show() {
  auto& channels = *_ctx.Game.Channels;
  EndWhenItemsChange();
  // The cards may change places meanwhile.
  _ctx.Display->ShowFrame([ready = channels.ReadyOrder] { return TutorialDisplayLogic::SpotOf(ready->Value())(); },
                          true);
  ShowSkipButton();
  channels.CombineHintIsLocked->Set(true);
  // CanClaim is left alone, as claiming is what the step asks for. InventoryTap does the reverse
  // and leaves CanTake.
  channels.CanTake->Set(false);
  AllowOnly({});
}

void InventoryTap::Show() {
  EndWhenItemsChange();
  auto spot = TutorialDisplayLogic::SpotOf(&_ctx.Scene->InventoryUiView->GetRect());
  _ctx.Display->ShowFrame(spot, true);
  _ctx.Display->ShowHandTap(spot);
  ShowSkipButton();
  _ctx.Game.Channels->CanClaim->Set(false);
  AllowOnly({});
}

void ShowEnergyDepletedBubble::Show() {
  constexpr double ForceShowDuration = 2;
  // A click before the 2 seconds are over does nothing and isn't made up for later; the player has
  // to click again.
  _ctx.Display->ShowEnergyDepletedBubble(OnBehalfOf(this, [this] {
    if (_forceShowTimeElapsed) End();
  }));
  AddTo(this, Timer(ForceShowDuration).Subscribe([this] { _forceShowTimeElapsed = true; }));
}

void ShowItemBubble::Show() {
  _ctx.Game.Selection->SelectItem(_item);
  // Doubled braces give single ones in the result: with the name "energy_item" and the part
  // "title" this is "{@merge_tutorial_energy_item_title}".
  auto key = [this](std::string_view part) { return fmt::format("{{@merge_tutorial_{}_{}}}", _name, part); };
  _ctx.Display->ShowItemBubble(OnBehalfOf(this, [this] { End(); }), _item, _showIcon, key("title"), key("descr"));
}

}  // namespace minigames::merge
