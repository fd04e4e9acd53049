/*
 * Turns answers of the backend into what the game works with. The `Fields` methods tie members to
 * their JSON keys, while `ClosedCellsIn` and `StepsIn` await an answer and reduce it to a map or a
 * set. The request types call these two from their `GetAsync`. A missing answer gives an empty
 * result.
 */
#include "game/minigames/merge/network/MergeRequests.h"

#include "engine/base/ParseNumber.h"

namespace minigames::merge {

namespace {

// "3:4"; what follows a second colon doesn't count.
std::optional<std::pair<int, int>> ParseCell(std::string_view text) {
  size_t first = text.find(':');
  if (first == text.npos) return {};
  auto x = ParseNumber<int>(text.substr(0, first));
  // "1:2:9" gives (1, 2). Without a second colon `find` returns npos, and the count is then so
  // large that `substr` takes all the rest.
  auto y = ParseNumber<int>(text.substr(first + 1, text.find(':', first + 1) - first - 1));
  return x && y ? std::optional(std::pair(*x, *y)) : std::nullopt;
}

}  // namespace

void TutorialNetworkState::Fields(engine::Fields& f) { f("stepIds", StepIds); }

void UserStateData::Fields(engine::Fields& f) { f("reload", Reload); }

Task<ClosedCellsSprites> ClosedCellsIn(Task<std::optional<network::JsonObject>> answer) {
  ClosedCellsSprites sprites;
  auto config = co_await answer;
  if (!config) {
    Log::Error("[BoardTilemapGetRequest] Board Tilemap config is null!");
    co_return sprites;
  }
  auto cells = config->find("closedCellsSprites");
  if (cells == config->end() || !cells->second.is_object()) {
    Log::Error("[BoardTilemapGetRequest] failed to parse tilemap config");
    co_return sprites;
  }
  for (auto& [key, sprite] : cells->second.items()) {
    auto cell = ParseCell(key);
    // One bad entry costs only itself: it is logged, and the others still count.
    if (cell && sprite.is_number_integer()) {
      sprites[*cell] = sprite.get<int>();
    } else {
      Log::Error(R"([BoardTilemapGetRequest] failed to parse tile coords from "{}")", key);
    }
  }
  co_return sprites;
}

Task<std::set<std::string>> StepsIn(Task<std::optional<TutorialNetworkState>> answer) {
  auto state = co_await answer;
  if (!state) co_return {};
  std::set<std::string> steps(state->StepIds.begin(), state->StepIds.end());
  // The set has already merged repeated ids; an empty one names no step.
  steps.erase("");
  co_return steps;
}

}  // namespace minigames::merge
