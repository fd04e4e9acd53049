#include "standins/backend/missions/Missions.h"

#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/missions/EverydayRewards.h"
#include "standins/backend/missions/MissionRules.h"
#include "standins/backend/routes/Levels.h"
#include "standins/backend/routes/Onboarding.h"
#include "standins/backend/routes/Wallet.h"
#include "standins/backend/town/Shop.h"
#include "standins/backend/town/Town.h"

namespace standins::backend {

namespace {

// How far the player has come with the missions that they have begun.
struct MissionLog {
  struct Entry {
    void Fields(engine::Fields& f) {
      f("Id", Id);
      f("Current", Current);
      f("IsCollected", IsCollected);
    }

    int64_t Id = 0;
    int Current = 0;
    bool IsCollected = false;
  };

  void Fields(engine::Fields& f) { f("Entries", Entries); }

  Entry Read(int64_t id) const {
    auto found = std::ranges::find(Entries, id, &Entry::Id);
    return found == Entries.end() ? Entry{id} : *found;
  }
  int CollectedCount() const { return int(std::ranges::count(Entries, true, &Entry::IsCollected)); }
  Entry& Change(int64_t id) {
    auto found = std::ranges::find(Entries, id, &Entry::Id);
    return found == Entries.end() ? Entries.emplace_back(Entry{id}) : *found;
  }

  std::vector<Entry> Entries;
};

// One that the player has now. A mission that comes again has another id each turn.
struct Mission {
  bool IsReached() const { return Current >= Rule->Target; }
  const char* Status() const { return IsReached() ? "PROGRESS_REACHED" : "IN_PROGRESS"; }
  Json Progress() const { return {{"counter", {{"current", Current}, {"target", Rule->Target}}}}; }

  int64_t Id;
  int Current;
  const MissionLine* Line;
  const MissionRule* Rule;
};

const Errand& ErrandOf(Call& call, const MissionRule& rule) {
  return call.Rules<MissionRules>().Errands.at(rule.Errand);
}

bool IsLocked(Call& call, const MissionRule& rule) { return LevelOf(call).Number < rule.Level; }

// Nobody is asked for what stands in their town already, nor for more buildings than the shop has left for them.
bool CanBeBuilt(Call& call, const MissionRule& rule, std::string_view justBuilt) {
  auto& errand = ErrandOf(call, rule);
  if (errand.Event != "Built") return true;
  auto counts = [&](const Item& item) {
    auto& key = item.Model.Key;
    if (rule.Item.empty() ? !key.starts_with(errand.Subject) : key != rule.Item) return false;
    if (key == justBuilt) return true;
    bool isThere = !rule.Item.empty() && CountIn(TownOf(call), item) > 0;
    return !isThere && StatusOf(call, item) == OfferStatus::OPENED;
  };
  return std::ranges::count_if(call.Rules<Catalogue>().Items, counts) >= rule.Target;
}

bool CanBegin(Call& call, const MissionRule& rule, std::string_view justBuilt) {
  // A mission for a game is all about its button, which has nowhere to lead before the first steps are over.
  bool leadsToGame = ErrandOf(call, rule).Link.starts_with("solvarn://game/miniGame/");
  return !(leadsToGame && IsOnFirstSteps(call)) && CanBeBuilt(call, rule, justBuilt);
}

// Whether the story, or the same day, asks for the same thing already.
bool IsAskedFor(Call& call, const MissionLine& line, const MissionRule& rule, const std::vector<Mission>& missions) {
  return std::ranges::any_of(missions, [&](const Mission& other) {
    bool isBeside = other.Line->Days == 0 || other.Line == &line;
    return isBeside && other.Rule->Errand == rule.Errand && !IsLocked(call, *other.Rule);
  });
}

void AddNextOfStory(Call& call, const MissionLine& line, std::string_view justBuilt, std::vector<Mission>& missions) {
  const MissionRule* next = nullptr;
  for (auto& rule : line.Missions) {
    auto entry = call.State<MissionLog>().Read(rule.Id);
    if (entry.IsCollected) continue;
    // What was begun stays, even if one that was passed over could begin by now.
    if (entry.Current > 0) return missions.push_back({rule.Id, entry.Current, &line, &rule});
    if (!next && CanBegin(call, rule, justBuilt)) next = &rule;
  }
  if (next) missions.push_back({next->Id, 0, &line, next});
}

void AddThisTurn(Call& call, const MissionLine& line, std::string_view justBuilt, std::vector<Mission>& missions) {
  auto& log = call.State<MissionLog>();
  // The calendar begins on a Thursday, weeks on a Monday.
  int64_t turn = (DayOf(call) + 3) / line.Days;
  // A reward that was earned waits, however long ago its turn was.
  for (auto& entry : log.Entries) {
    auto rule = std::ranges::find(line.Missions, entry.Id % MissionRules::IdsPerTurn, &MissionRule::Id);
    if (rule == line.Missions.end() || entry.IsCollected || entry.Id / MissionRules::IdsPerTurn == turn) continue;
    if (entry.Current >= rule->Target) missions.push_back({entry.Id, entry.Current, &line, &*rule});
  }
  int left = line.AtOnce;
  for (int64_t place = 0; place < std::ssize(line.Missions); ++place) {
    auto& rule = line.Missions.at((turn * line.AtOnce + place) % std::ssize(line.Missions));
    auto entry = log.Read(turn * MissionRules::IdsPerTurn + rule.Id);
    bool isBegun = entry.Current > 0;
    if (!isBegun && (left <= 0 || !CanBegin(call, rule, justBuilt) || IsAskedFor(call, line, rule, missions))) continue;
    --left;
    if (!entry.IsCollected) missions.push_back({entry.Id, entry.Current, &line, &rule});
  }
}

// Nobody gets many at once before they have shown that they finish them. What was begun stays.
void KeepAFew(Call& call, std::vector<Mission>& missions) {
  int room = call.Rules<MissionRules>().AtFirst + call.State<MissionLog>().CollectedCount();
  std::erase_if(missions, [&](const Mission& mission) { return --room < 0 && mission.Current == 0; });
}

std::vector<Mission> MissionsOf(Call& call, std::string_view justBuilt = "") {
  std::vector<Mission> missions;
  for (auto& line : call.Rules<MissionRules>().Lines) {
    if (line.Days > 0) {
      AddThisTurn(call, line, justBuilt, missions);
    } else {
      AddNextOfStory(call, line, justBuilt, missions);
    }
  }
  KeepAFew(call, missions);
  return missions;
}

// Nobody is sent out for what they have. Once counted, it may be spent before the reward is taken.
void CountWhatIsHeld(Call& call) {
  auto& wallet = call.State<Wallet>();
  for (auto& mission : MissionsOf(call)) {
    auto& subject = ErrandOf(call, *mission.Rule).Subject;
    int held = std::min(subject == "Birds" ? wallet.Birds : subject == "Fish" ? wallet.Fish : 0, mission.Rule->Target);
    if (held > mission.Current) call.State<MissionLog>().Change(mission.Id).Current = held;
  }
}

Json DescribeMissionLoot(Call& call, const MissionRule& rule) {
  Json loot = DescribeBundle(rule.Reward);
  if (!rule.Gift.empty()) loot["shopItemIds"].push_back(call.Rules<Catalogue>().OfModel(rule.Gift).Id);
  return loot;
}

Json DescribeMissionSpec(Call& call, const Mission& mission, const Errand& errand) {
  // A locked one counts nothing yet, and the game follows no link into itself before the first steps are over.
  bool isTooEarly = IsLocked(call, *mission.Rule) || (errand.Link.starts_with("solvarn:") && IsOnFirstSteps(call));
  Json parameters = {
      {"buttonLink", errand.Link},
      {"buttonState", errand.HasButton && !isTooEarly ? "NONE" : "INACTIVE"},
      {"buttonKey", errand.ButtonText},
      {"counterState", "VISIBLE"},
      {"viewElements", errand.Looks},
      {"characterImageKey", errand.Owner},
      {"predictionType", errand.PredictionType},
  };
  if (errand.Metres > 0) parameters["progressUnits"] = "METERS";
  return {
      {"category", errand.Category},
      {"specBusinessId", mission.Rule->BusinessId},
      {"lootPackage", DescribeMissionLoot(call, *mission.Rule)},
      {"section", mission.Line->Section},
      {"inGameTemplate", errand.PredictionType.empty() ? "" : "merge2"},
      {"clientParameters", parameters},
  };
}

Json DescribeMission(Call& call, const Mission& mission) {
  auto& rule = *mission.Rule;
  auto& errand = ErrandOf(call, rule);
  Json described = {
      {"id", mission.Id},
      {"status", mission.Status()},
      {"progress", mission.Progress()},
      {"missionType", errand.Type},
      {"missionPool", mission.Line->Pool},
      {"missionBoxName", errand.Title},
      {"missionSpec", DescribeMissionSpec(call, mission, errand)},
      {"missionTextsView",
       {{"name", rule.Name},
        {"description", rule.Description.empty() ? errand.Description : rule.Description},
        {"hint", errand.Hint}}},
  };
  // With an id from 0 on, the game's button leads to the shop.
  if (IsLocked(call, rule)) described["openingMetaView"] = {{"displayMetaId", -1}, {"openingLevel", rule.Level}};
  if (!rule.Item.empty()) described["openingMetaView"]["displayMetaId"] = call.Rules<Catalogue>().OfModel(rule.Item).Id;
  return described;
}

}  // namespace

STATE(MissionLog)

Json DescribeMissionBadges(Call& call) {
  Json badges = Json::array();
  for (auto& mission : MissionsOf(call)) badges.push_back({{"status", mission.Status()}});
  return badges;
}

std::vector<std::string> ModelsForMissions(Call& call) {
  std::vector<std::string> models;
  for (auto& mission : MissionsOf(call)) {
    auto& errand = ErrandOf(call, *mission.Rule);
    if (errand.Event != "Built" || mission.IsReached()) continue;
    if (!mission.Rule->Item.empty()) models.push_back(mission.Rule->Item);
    // Any building will do for some, and the shop is full of them.
    else if (errand.Subject != "buildings/")
      models.push_back(errand.Subject);
  }
  return models;
}

ON_EVENT(AdvanceMissions) {
  auto& log = call.State<MissionLog>();
  for (auto& mission : MissionsOf(call, event.Name == "Built" ? event.Subject : "")) {
    auto& rule = *mission.Rule;
    auto& errand = ErrandOf(call, rule);
    bool counts = event.Name == errand.Event &&
                  (rule.Item.empty() ? event.Subject.starts_with(errand.Subject) : event.Subject == rule.Item);
    if (!counts || mission.IsReached() || IsLocked(call, rule)) continue;
    mission.Current += std::min(errand.Metres > 0 ? errand.Metres : event.Amount, rule.Target - mission.Current);
    log.Change(mission.Id).Current = mission.Current;
    call.Notify({{"missionId", mission.Id}, {"progress", mission.Progress()}, {"status", mission.Status()}});
  }
}

ROUTE(Post, "v3/mission") {
  CountWhatIsHeld(call);
  Json missions = Json::array(), metas = Json::array();
  for (auto& mission : MissionsOf(call)) {
    missions.push_back(DescribeMission(call, mission));
    auto& model = mission.Rule->Item;
    if (!model.empty()) metas.push_back({{"id", call.Rules<Catalogue>().OfModel(model).Id}, {"assetKey", model}});
  }
  return {{"missions", missions}, {"metas", metas}};
}

ROUTE(Post, "v2/mission/claim-reward") {
  auto id = call.Query<int64_t>("missionId");
  // Who has lost the answer asks again, and gets nothing.
  if (call.State<MissionLog>().Read(id).IsCollected) return {};
  auto missions = MissionsOf(call);
  auto mission = std::ranges::find(missions, id, &Mission::Id);
  if (mission == missions.end() || !mission->IsReached()) throw Refusal("mission-not-reached");
  Grant(call, mission->Rule->Reward);
  if (auto& gift = mission->Rule->Gift; !gift.empty()) Give(call, call.Rules<Catalogue>().OfModel(gift));
  call.State<MissionLog>().Change(id).IsCollected = true;
  return {};
}

// What a partner's own servers would report.
CONTROL_ROUTE(Post, "players/{player}/services/{partner}") {
  Json loot = Grant(call, call.Rules<MissionRules>().ServiceReward);
  Tell(call, {"UsedService", call.Path("partner")});
  return loot;
}

}  // namespace standins::backend
