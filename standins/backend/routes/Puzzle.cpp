#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Landings.h"

// Pictures that the player finds piece by piece among the townsfolk of the older town, while their season runs.
namespace standins::backend {

namespace {

constexpr auto Landing = "puzzle_story";
constexpr int PiecesPerStory = 9;
// A player's clock may be ahead.
constexpr std::chrono::minutes Grace(15);

struct PuzzleRules {
  void Fields(engine::Fields& f) {
    f("Period", Period);
    f("Bearers", Bearers);
    f("Stories", Stories);
  }

  TimeSpan Period{};
  int Bearers = 0;
  std::vector<std::string> Stories;
};

struct Puzzle {
  void Fields(engine::Fields& f) { f("NextPiece", NextPiece); }

  DateTime NextPiece;
};

int AllPieces(Call& call) { return int(call.Rules<PuzzleRules>().Stories.size()) * PiecesPerStory; }

Json DescribeStory(const std::string& name, int order) {
  return {{"imageKey", "icons/characters/stories/" + name},
          {"headerLocalKey", fmt::format("{{@ui_story_{}}}", name)},
          {"textMarkedLocal", fmt::format("{{@ui_story_{}_question}}", name)},
          {"textCleanLocal", fmt::format("{{@ui_story_{}_answer}}", name)},
          {"storyOrder", order}};
}

Json DescribeNextPiece(Call& call) {
  // One that is there has been so for ages, however far the player's clock is behind.
  DateTime next = call.State<Puzzle>().NextPiece;
  return {
      {"nextRewardAvailableAt", ToIsoText(call.HasCome(next, call.Rules<PuzzleRules>().Period) ? DateTime() : next)},
      {"involvedActors", call.Rules<PuzzleRules>().Bearers}};
}

}  // namespace

RULES(PuzzleRules)
STATE(Puzzle)

ROUTE(Get, "v1/collectibles/puzzle") {
  Json stories = Json::array();
  for (auto& name : call.Rules<PuzzleRules>().Stories) stories.push_back(DescribeStory(name, int(stories.size()) + 1));
  Json counter = {{"current", CollectedIn(call, Landing)}, {"target", AllPieces(call)}};
  return {{"name", "puzzle"}, {"progress", {{"counter", counter}}}, {"clientPreferences", stories}};
}

ROUTE(Get, "v1/pinatas/puzzle-pinata") { return DescribeNextPiece(call); }

// The last piece of a story brings its reward.
ROUTE(Post, "v1/pinatas/puzzle-pinata/reward") {
  auto& next = call.State<Puzzle>().NextPiece;
  if (!IsLandingRunning(call, Landing) || CollectedIn(call, Landing) >= AllPieces(call)) throw Refusal("no-puzzle");
  if (!call.HasCome(next - Grace, call.Rules<PuzzleRules>().Period)) throw Refusal("no-piece-yet", ToIsoText(next));
  next = call.Now() + call.Rules<PuzzleRules>().Period;
  Tell(call, {"FoundPiece"});
  return DescribeNextPiece(call);
}

}  // namespace standins::backend
