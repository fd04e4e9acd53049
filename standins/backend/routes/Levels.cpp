#include "standins/backend/routes/Levels.h"

namespace standins::backend {

namespace {

struct LevelRules {
  struct Step {
    void Fields(engine::Fields& f) { f("Target", Target); }

    // The experience that leads from this level to the next.
    int Target = 1;
  };

  void Fields(engine::Fields& f) { f("Levels", Levels); }

  std::vector<Step> Levels;
};

}  // namespace

RULES(LevelRules)
STATE(Career)

Level LevelOf(Call& call) {
  auto& levels = call.Rules<LevelRules>().Levels;
  int left = call.State<Career>().Experience;
  size_t index = 0;
  while (index + 1 < levels.size() && left >= levels[index].Target) left -= levels[index++].Target;
  int target = levels.at(index).Target;
  return {.Number = int(index) + 1, .Current = std::min(left, target - 1), .Target = target};
}

Json DescribeLevel(Call& call) {
  Level level = LevelOf(call);
  Json counter = {{"current", level.Current}, {"target", level.Target}};
  return {{"currentLevel", level.Number}, {"progress", {{"counter", counter}}}};
}

}  // namespace standins::backend
