/*
 * Swaps the bridges of one district whenever its spot is set. The constructor gathers the
 * templates into a pool by key, and each update gives back what was shown, then picks for each
 * side a bridge or a dead end by asking the grid for a neighbour.
 */
#include "game/town/map/districts/bridges/DistrictBridgesLogic.h"

namespace town::map {

namespace {

using BridgePool = content::TemplatePool<BridgeView>;

// For neighbours at (0, 0) and (1, 0), the first looks along (1, 0) and draws; the second looks
// back along (-1, 0) and doesn't.
bool DrawsTheBridge(const BridgeSlotView& slot) {
  return slot.WorldDirection == IntVec2(1, 0) || slot.WorldDirection == IntVec2(0, -1);
}

BridgePool::Templates TemplatesOf(const DistrictBridgesView& view) {
  BridgePool::Templates templates;
  auto add = [&](const Ref<BridgeView>& original) {
    if (!templates.emplace(original->Key, original).second) {
      throw ArgumentError(fmt::format("Two bridges of a district have the key '{}'", original->Key));
    }
  };
  std::set<std::pair<int, int>> sides;
  for (auto& slot : view.Slots) {
    if (!sides.emplace(slot->WorldDirection.x, slot->WorldDirection.y).second) {
      throw ArgumentError("Two bridge slots of a district face the same way");
    }
    // The other sides' bridge templates never reach the pool, so they have to be empty there for
    // Show to skip them.
    if (DrawsTheBridge(*slot)) add(slot->BridgeTemplate);
    add(slot->DeadEndTemplate);
  }
  return templates;
}

}  // namespace

DistrictBridgesLogic::DistrictBridgesLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  _pool = AddTo(this, New<BridgePool>(TemplatesOf(*_ctx.View), _ctx.View->BridgeRoot.Get(), true));
}

void DistrictBridgesLogic::UpdateForCoord(std::optional<IntVec2> spot) {
  // This comes before the check of the spot, so that a district without one ends up with nothing
  // shown.
  for (auto& bridge : std::exchange(_shown, {})) _pool->Release(bridge);
  if (!spot) return;
  for (IntVec2 side : SpotSides) {
    for (auto& slot : _ctx.View->Slots) {
      if (slot->WorldDirection != side) continue;
      Show(*slot, _ctx.Grid->HasItemAt(*spot + side) ? slot->BridgeTemplate : slot->DeadEndTemplate);
    }
  }
}

void DistrictBridgesLogic::Show(const BridgeSlotView& slot, const Ref<BridgeView>& original) {
  if (!original) return;
  auto& place = _shown.emplace_back(_pool->Get(original->Key))->GetTransform();
  place.SetParent(slot.Origin.Get());
  place.SetLocalPosition({0, 0, 0});
}

}  // namespace town::map
