#pragma once

#include "engine/base/Ref.h"

namespace legacy {

class CurvePath;

using Route = std::vector<Ref<CurvePath>>;

// Finds ways over the roads. It keeps its memory from one search to the next.
class PathNodeSearch {
 public:
  // The way over the fewest paths, with both its ends; empty when there is none.
  Route FindPath(const Ref<CurvePath>& source, const Ref<CurvePath>& destination);

  // Strolls on from a path, so many times at most, and only to those that `isGood`.
  static Route RandomPath(const Ref<CurvePath>& source, int nodesCount,
                          const std::function<bool(const CurvePath&)>& isGood);

 private:
  struct Step {
    Ref<CurvePath> Path;
    // Which step led there.
    size_t From = 0;
  };

  std::vector<Step> _frontier;
};

}  // namespace legacy
