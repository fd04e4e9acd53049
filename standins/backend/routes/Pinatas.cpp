#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Account.h"
#include "standins/backend/routes/Loot.h"

namespace standins::backend {

namespace {

struct PinataRules {
  struct Pinata {
    void Fields(engine::Fields& f) {
      f("Reward", Reward);
      f("Bonus", Bonus);
      f("Usages", Usages);
      f("Period", Period);
      f("InvolvedActors", InvolvedActors);
      f("ActivatableActors", ActivatableActors);
      f("InvolvedPeople", InvolvedPeople);
      f("Tells", Tells);
      f("IsOfOlderTown", IsOfOlderTown);
    }

    Loot Reward;
    // For subscribers, in the older town.
    Loot Bonus;
    int Usages = 1;
    TimeSpan Period{};
    // How many carry a present at a time, and in how many of them there is something.
    int InvolvedActors = 0, ActivatableActors = 0;
    // In place of the former in the older town, where nothing else floats above people.
    std::optional<int> InvolvedPeople;
    // The event that each of its rewards is, if any.
    std::string Tells;
    // The present town doesn't hear of it.
    bool IsOfOlderTown = false;
  };

  void Fields(engine::Fields& f) { f("Pinatas", Pinatas); }

  std::map<std::string, Pinata> Pinatas;
};

struct Pinatas {
  struct Use {
    void Fields(engine::Fields& f) {
      f("Times", Times);
      f("FullAgain", FullAgain);
    }

    int Times = 0;
    DateTime FullAgain;
  };

  void Fields(engine::Fields& f) { f("Uses", Uses); }

  std::map<std::string, Use> Uses;
};

const PinataRules::Pinata& PinataOf(Call& call, const std::string& id) {
  auto& pinatas = call.Rules<PinataRules>().Pinatas;
  if (!pinatas.contains(id)) throw Refusal("no-such-pinata", id);
  return pinatas.at(id);
}

int UsagesLeft(Call& call, const std::string& id) {
  auto& uses = call.State<Pinatas>().Uses;
  auto& pinata = PinataOf(call, id);
  if (uses.contains(id) && call.HasCome(uses.at(id).FullAgain, pinata.Period)) uses.erase(id);
  return std::max(0, pinata.Usages - (uses.contains(id) ? uses.at(id).Times : 0));
}

Json DescribePinata(Call& call, const std::string& id) {
  auto& pinata = PinataOf(call, id);
  int left = UsagesLeft(call, id);
  // One that gives has done so for ages, however far the player's clock is behind.
  DateTime next = left > 0 ? DateTime() : call.State<Pinatas>().Uses.at(id).FullAgain;
  int involved = call.IsFromOlderPart() ? pinata.InvolvedPeople.value_or(pinata.InvolvedActors) : pinata.InvolvedActors;
  return {
      {"id", id},
      {"availableUsages", left},
      {"nextRewardAvailableAt", ToIsoText(next)},
      {"clientPreferences", {{"involvedActors", involved}, {"activatableActors", std::min(pinata.ActivatableActors, involved)}}},
  };
}

}  // namespace

RULES(PinataRules)
STATE(Pinatas)

ROUTE(Get, "v1/pinatas") {
  Json pinatas = Json::array();
  for (auto& [id, pinata] : call.Rules<PinataRules>().Pinatas) {
    if (call.IsFromOlderPart() || !pinata.IsOfOlderTown) pinatas.push_back(DescribePinata(call, id));
  }
  return {{"pinatas", pinatas}};
}

ROUTE(Get, "v1/pinatas/{id}") { return DescribePinata(call, call.Path("id")); }

// An empty one gives nothing, for a second tap may be faster than the first answer.
ROUTE(Post, "v1/pinatas/{id}/reward") {
  auto id = call.Path("id");
  auto& pinata = PinataOf(call, id);
  bool gives = UsagesLeft(call, id) > 0;
  if (gives) ++call.State<Pinatas>().Uses.try_emplace(id, 0, call.Now() + pinata.Period).first->second.Times;
  Json answer = DescribePinata(call, id);
  Loot reward = gives ? pinata.Reward : Loot();
  if (gives && call.IsFromOlderPart() && call.State<Account>().HasGlintra) reward = reward + pinata.Bonus;
  Grant(call, reward);
  if (gives && !pinata.Tells.empty()) Tell(call, {pinata.Tells});
  answer["lootBundle"] = DescribeBundle(reward);
  return answer;
}

}  // namespace standins::backend
