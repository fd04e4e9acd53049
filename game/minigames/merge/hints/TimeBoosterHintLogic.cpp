/*
 * While a booster is dragged, publishes the items that it could speed up and keeps the nearest of
 * them as the target. `GetBoosterAttractTarget` then decides on a drop whether the booster goes
 * there. It reads the hint and target that the drag left in the channels, so it has to be asked
 * before the drag data is cleared, which empties both.
 */
#include "game/minigames/merge/hints/TimeBoosterHintLogic.h"

#include "game/minigames/merge/items/DropTarget.h"

namespace minigames::merge {

namespace {

Vec2 MiddleOf(IntVec2 cell) { return Vec2(cell) + 0.5f; }

}  // namespace

TimeBoosterHintLogic::TimeBoosterHintLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Channels->DragData->Subscribe([this](auto& drag) { HandleDragDataChanged(drag); }));
}

void TimeBoosterHintLogic::HandleDragDataChanged(const std::optional<GridItemDragData>& drag) {
  auto& hint = *_ctx.Channels->TimeBoosterHint;
  auto& target = *_ctx.Channels->BoosterTargetItem;
  auto item = drag ? _ctx.Board->Find(drag->Item.Id) : nullptr;
  if (!item || !item->Meta()->Booster) {
    target.Set({});
    return hint.Set({});
  }
  // The list is made once for each dragged booster and isn't renewed as it moves; `_shownAt`
  // starts the delay that `GetBoosterAttractTarget` checks.
  if (!hint.Value() || hint.Value()->BoosterId != item->Id()) {
    _shownAt = The<Clock>().Time();
    hint.Set(TimeBoosterHintData{item->Id(), FindWaitingItems()});
  }
  target.Set(FindNearest(hint.Value()->ItemIds, drag->Place));
}

std::vector<int> TimeBoosterHintLogic::FindWaitingItems() const {
  std::vector<int> ids;
  for (auto& [id, item] : *_ctx.Board->Items) {
    if (item->Cooldown()) ids.push_back(id);
  }
  return ids;
}

std::optional<int> TimeBoosterHintLogic::FindNearest(const std::vector<int>& itemIds, Vec2 place) const {
  std::optional<int> nearest;
  // Starting at the limit leaves out whatever is farther away. Of items equally near, the later
  // one in the list wins.
  float shortest = _ctx.Config.HintDistance;
  for (int id : itemIds) {
    auto item = _ctx.Board->Find(id);
    auto coord = item ? _ctx.Board->CoordOf(*item) : std::nullopt;
    // An item may have left the board since the list was made; it then counts as infinitely far.
    float distance = coord ? glm::distance(MiddleOf(*coord), place) : std::numeric_limits<float>::infinity();
    if (distance > shortest) continue;
    nearest = id;
    shortest = distance;
  }
  return nearest;
}

Ref<ItemEntity> TimeBoosterHintLogic::GetBoosterAttractTarget(Vec2 place, const Ref<ItemEntity>& dropped) const {
  auto& hint = _ctx.Channels->TimeBoosterHint->Value();
  auto& targetId = _ctx.Channels->BoosterTargetItem->Value();
  auto target = targetId ? _ctx.Board->Find(*targetId) : nullptr;
  if (!hint || hint->BoosterId != dropped->Id() || !target) return nullptr;
  auto own = _ctx.Board->CoordOf(*dropped), other = _ctx.Board->CoordOf(*target);
  if (!own || !other) return nullptr;

  // Dropped 0.7 cells to the right of its own middle, the booster still covers 0.3 of its cell,
  // which is enough for a minimum of 0.2.
  bool isPutBack = GetItemsIntersectionAmount(place, *own) >= _ctx.MinItemsIntersection;
  // Measured between the two items' cells, not from where the booster was dropped.
  bool isClose = glm::distance(Vec2(*own), Vec2(*other)) <= _ctx.Config.MaxDistance;
  bool wasSeen = The<Clock>().Time() - _shownAt >= _ctx.Config.DelayMs / 1000;
  return isPutBack || (isClose && wasSeen) ? target : nullptr;
}

}  // namespace minigames::merge
