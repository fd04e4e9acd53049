#include "journeys/storm/Sun.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "journeys/player/Ground.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

// In these, the last late answer has come, its time-outs are over, and the town has been loaded anew.
constexpr Seconds LongestRecovery = 60s;
// In the older town's menus and in games the monkey takes its time, and newcomers are led home, step by step.
constexpr Seconds LongestWayOfAMonkey = 180s;

bool CanMoveTheGround(Player& player) {
  Vec2 size = The<Screen>().Size(), middle = size / 2.0f, before = OnScreen(Vec3(0));
  // At the edge of the land it doesn't give way to all sides.
  for (Vec2 way : {Vec2(0.2f, 0), Vec2(-0.2f, 0), Vec2(0, 0.2f), Vec2(0, -0.2f)}) {
    Slide(player, middle, middle + size * way);
    if (glm::distance(before, OnScreen(Vec3(0))) > 5) return true;
  }
  return false;
}

void TouchTheTown(Player& player, Lookout& lookout) {
  if (!player.SeesNow("Hud/Shop")) return;
  player.Tap("Hud/Shop");
  // It opens where it was left.
  for (int steps = 0; steps == 0 || (steps < 4 && !player.SeesNow("Hud/Shop")); ++steps) {
    player.Tap("BackButton/Button");
    player.Wait(1s);
  }
  if (!CanMoveTheGround(player)) lookout.Complain("the ground can't be moved:\n" + DescribeScreen());
}

using Things = std::map<std::string, int>;

void AddModels(const Json& things, Things& kept) {
  for (auto& thing : things) {
    std::string model = thing["Item"];
    ++kept[model.substr(model.find('/') + 1)];
  }
}

// The names of what is shown in this place; nothing where there is no such place.
std::vector<std::string> NamesIn(const Target& place) {
  std::vector<std::string> names;
  for (auto& found : place.FindAll()) {
    auto& things = found->GetTransform();
    for (int i = 0; i < things.ChildCount(); ++i) {
      auto& thing = things.Child(i).Owner();
      if (thing.IsActive()) names.push_back(thing.Name());
    }
  }
  return names;
}

// The counters are looked at with everything else that a journey ends with.
void CompareThings(Player& player, Lookout& lookout) {
  // The older town has things of its own.
  if (Target("Decors").FindAll().empty()) return;
  Things kept, shown;
  Json town = player.Servers().State()["Town"];
  for (auto& district : town["Districts"]) AddModels(district["Decors"], kept);
  AddModels(town["Roamers"], kept);
  kept["districts"] = int(town["Districts"].size());
  for (auto* place : {"Decors", "Characters", "Vehicles"}) {
    for (auto& name : NamesIn(place)) ++shown[name];
  }
  shown["districts"] = int(NamesIn("Districts").size());
  std::vector<std::string> differences;
  for (auto& [name, count] : kept) {
    if (shown[name] != count) differences.push_back(fmt::format("{} of {} for {}", shown[name], name, count));
  }
  if (!differences.empty())
    lookout.Complain(fmt::format("the town shows other things than it has: {}", fmt::join(differences, ", ")));
}

// What a fresh start brings to the older town must have been there before, but for the newcomer's next lesson.
void CompareWithAFreshStart(Player& player, Monkey& monkey, Lookout& lookout) {
  const std::map<std::string, const char*> lessons{{"", "Pointers/MiniGames"},
                                                   {"mini_games", "Pointers/MiniGames"},
                                                   {"districts", "Pointers/Terminal"},
                                                   {"quick_onboard", "QuickOnboard/Next"},
                                                   {"services", "Pointers/Services"}};
  auto seasons = NamesIn("MainMenu/Seasons");
  player.Restart();
  WaitForTheRegionMap(player);
  Json steps = player.Servers().State()["Onboarding"];
  auto lesson = lessons.find(steps.value("OlderStep", ""));
  bool isNewcomer = steps.value("Step", "") != "finished";
  if (isNewcomer && lesson != lessons.end()) {
    if (player.Sees("InfoDialogue/Next")) player.Tap("InfoDialogue/Next");
    if (!player.Sees(lesson->second)) lookout.Complain(fmt::format("the lesson {} doesn't come", lesson->second));
  }
  monkey.GoHome();
  auto all = NamesIn("MainMenu/Seasons");
  Log::Info("Storm: the seasons [{}] were shown, and now [{}]", fmt::join(seasons, ", "), fmt::join(all, ", "));
  for (auto& season : all) {
    if (!std::ranges::count(seasons, season)) lookout.Complain(fmt::format("the season {} wasn't shown", season));
  }
}

}  // namespace

void EnjoyTheSun(Player& player, Monkey& monkey, Lookout& lookout, const Sunbath& sunbath) {
  Seconds cleared = lookout.Watched();
  auto countLevels = [&] { return player.Servers().Requests().Count("/mini-game/start?"); };
  int levels = countLevels();
  monkey.ExpectTrouble();
  monkey.GoHome();
  if (player.Host().Player() != sunbath.Who) {
    player.Host().SignIn(sunbath.Who);
    cleared = lookout.Watched();
    monkey.GoHome();
  }
  Seconds took = lookout.Watched() - cleared;
  Log::Info("Storm: home after {:.0f} s", took.count());
  bool isInMenus = !Target("MainMenu").FindAll().empty(), hasPlayed = countLevels() > levels;
  if (took > (isInMenus || hasPlayed || sunbath.Who == "new" ? LongestWayOfAMonkey : LongestRecovery))
    lookout.Complain(fmt::format("the way home took {:.0f} s", took.count()));
  monkey.StayAtHome(sunbath.Length);
  // Whatever the storm has lost last is given up by then, with an error screen.
  auto& weather = player.Servers().Weather();
  for (Seconds waited{}; waited < LongestRecovery && !weather.UnderWay().empty(); waited += 1s) player.Wait(1s);
  monkey.GoHome();
  // Newcomers are led to it.
  if (!monkey.IsGuided()) TouchTheTown(player, lookout);
  CompareThings(player, lookout);
  if (!Target("MainMenu").FindAll().empty()) CompareWithAFreshStart(player, monkey, lookout);
}

}  // namespace journeys
