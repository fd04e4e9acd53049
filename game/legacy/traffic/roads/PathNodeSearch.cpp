/*
 * Searches breadth first with one list that is queue, memory of visited paths and trail back in
 * one, so the first arrival has used the fewest paths. A stroll draws at random among the good
 * outputs instead and may come by the same path again.
 */
#include "game/legacy/traffic/roads/PathNodeSearch.h"

#include "engine/base/ScratchList.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/legacy/traffic/roads/CurvePath.h"

namespace legacy {

Route PathNodeSearch::FindPath(const Ref<CurvePath>& source, const Ref<CurvePath>& destination) {
  _frontier.assign(1, {source});
  size_t reached = 0;
  while (reached < _frontier.size() && _frontier[reached].Path != destination) {
    // The list grows below.
    Ref<CurvePath> path = _frontier[reached].Path;
    for (auto& next : path->Outputs) {
      auto isNext = [next = next.Lock()](const Step& step) { return step.Path == next; };
      // Without this check a ring of roads would make the list grow for ever.
      if (std::ranges::none_of(_frontier, isNext)) _frontier.push_back({next.Lock(), reached});
    }
    ++reached;
  }
  if (reached == _frontier.size()) return {};

  Route route{destination};
  // Step 0 is the source, so the trail ends there. If both ends are the same path, the route is
  // that one path.
  for (; reached != 0; route.push_back(_frontier[reached].Path)) reached = _frontier[reached].From;
  std::ranges::reverse(route);
  return route;
}

Route PathNodeSearch::RandomPath(const Ref<CurvePath>& source, int nodesCount,
                                 const std::function<bool(const CurvePath&)>& isGood) {
  Route route{source};
  while (nodesCount-- > 0) {
    ScratchList<Ref<CurvePath>> ways;
    for (auto& next : route.back()->Outputs) {
      if (isGood(*next.Lock())) ways.push_back(next.Lock());
    }
    if (ways.empty()) break;
    route.push_back(DrawOneOf(ways));
  }
  return route;
}

}  // namespace legacy
