/*
 * Draws props at random by weight. TryGetProp keeps a sorted list for the last sizes and
 * completion, and rebuilds it when either changes, which also empties the history of recent
 * choices. A draw picks a place in the running sum of the weights, and props in the history are
 * passed over for heavier ones. The debug options print that list and log each choice.
 */
#include "game/town/map/tiles/props/DistrictPropsProvideLogic.h"

#include "engine/base/Log.h"
#include "engine/random/Random.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace town::map {

DistrictPropsProvideLogic::DistrictPropsProvideLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  // This must come first: the sizes are to be those of props alone, and GetPropWeight relies on
  // each tile having a PropConfig.
  std::erase_if(_ctx.Tiles, [](auto& tile) { return !tile->PropConfig; });
  _orderedSizes = OrderedSizesOf(_ctx.Tiles);
  AddDeveloperOptions();
}

Ref<Tile> DistrictPropsProvideLogic::TryGetProp(const std::vector<IntVec2>& sizes, float completion) {
  // The sizes are compared in their order, too, so a caller should pass them in the same one each
  // time.
  if (completion != _previousDistrictCompletion || sizes != _previousSizes) BuildWeightedList(sizes, completion);
  if (_weightedList.empty()) return nullptr;

  // As the draw begins at its weight, the lightest of several is all but never chosen.
  float minWeight = _weightedList.front().Weight;
  float drawn = The<Random>().Float(minWeight, _totalWeight), sum = 0;
  for (auto& [prop, weight] : _weightedList) {
    // With weights 1, 2 and 3 a draw of 2.5 falls on the second, as 1 + 2 reaches it. If that one
    // is held back, the third is taken. The total was summed in this same order, so the last entry
    // always reaches the draw.
    sum += weight;
    if (sum < drawn || std::ranges::count(_selectionHistory, prop) > 0) continue;
    PushHistory(prop);
    if (_logSelection) {
      Log::Info("min={}, max={}, rnd={}, selected={},  weight {}", minWeight, _totalWeight, drawn, prop->Key, weight);
      PrintWeightedList();
    }
    return prop;
  }
  // All from the draw upwards were held back. This call gives nothing, but the next can choose
  // from all of them again.
  ClearHistory();
  return nullptr;
}

float DistrictPropsProvideLogic::GetPropWeight(const Tile& prop, float completion) const {
  // The factors multiply, so a single 0 keeps a prop out of the list.
  auto& config = *prop.PropConfig;
  return config.TileWeight * config.CalculateItemWeight(completion) * _ctx.Config->GetGroupBias(config.Group) *
         _ctx.Config->GetSizeBias(prop.Size);
}

void DistrictPropsProvideLogic::BuildWeightedList(const std::vector<IntVec2>& sizes, float completion) {
  _previousSizes = sizes;
  _previousDistrictCompletion = completion;
  ClearHistory();

  _weightedList.clear();
  for (auto& prop : _ctx.Tiles) {
    if (std::ranges::count(sizes, prop->Size) == 0) continue;
    // Equal weights keep their order, so that a seed gives the same props on every device.
    if (float weight = GetPropWeight(*prop, completion); weight > 0)
      _weightedList.insert(std::ranges::upper_bound(_weightedList, weight, {}, &Weighted::Weight), {prop, weight});
  }
  _totalWeight = 0;
  for (auto& entry : _weightedList) _totalWeight += entry.Weight;
}

void DistrictPropsProvideLogic::PushHistory(const Ref<Tile>& prop) {
  // Without this a size of 0 would call pop_back on an empty history.
  if (_ctx.Config->PropsHistorySize < 1) return;
  // It is the latest that makes room.
  if (std::ssize(_selectionHistory) >= _ctx.Config->PropsHistorySize) _selectionHistory.pop_back();
  _selectionHistory.push_back(prop);
}

void DistrictPropsProvideLogic::AddDeveloperOptions() {
  auto toggleLogs = [this] {
    _logSelection = !_logSelection;
    Log::Info("Props selection logs {}", _logSelection ? "enabled" : "disabled");
  };
  // The options hold a bare this, so the panel must not outlive this object.
  auto panel = AddTo(this, New<DebugPanelWrapper>());
  panel->AddOption("Last props weighted list", [this] { PrintWeightedList(); }, "Districts");
  panel->AddOption("Toggle props selection logs", toggleLogs, "Districts");
}

void DistrictPropsProvideLogic::PrintWeightedList() const {
  std::string text = "Sizes:\n";
  for (IntVec2 size : _previousSizes) text += fmt::format("({}, {}) ", size.x, size.y);
  text += fmt::format("Completion: {}\nWeighted list:", _previousDistrictCompletion);
  for (auto& [prop, weight] : _weightedList) text += fmt::format("\n{}: {}", prop->Key, weight);
  Log::Info("{}", text);
}

}  // namespace town::map
