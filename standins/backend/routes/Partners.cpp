/*
 * Counts how often a player uses the services of partners, and turns the counts into levels,
 * rewards and news. Uses grow in the event handler RaisePartner, which pays for the levels that
 * were crossed and leaves news under the partner's category. The describing functions read the
 * same state for the menu, the main screen and the partner's page. News then end in two steps: one
 * route marks them as announced, and opening the partner's page removes them.
 */
#include "standins/backend/routes/Partners.h"

#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/missions/MissionRules.h"
#include "standins/backend/routes/Account.h"
#include "standins/backend/town/RegionMap.h"
#include "standins/backend/town/Shop.h"

namespace standins::backend {

namespace {

struct Partner {
  void Fields(engine::Fields& f) {
    f("Id", Id);
    f("Category", Category);
    f("Errand", Errand);
    f("Name", Name);
    f("Building", Building);
    f("Button", Button);
    f("Use", Use);
  }

  int64_t Id = 0;
  // The key of uses and news in the player's state, so renaming one in the rules cuts players off
  // from what they have reached.
  std::string Category;
  // By which the missions know it.
  std::string Errand;
  std::string Name;
  // What the older town calls its model.
  std::string Building;
  std::string Button;
  // What one does there.
  std::string Use;
};

struct PartnerRules {
  struct Level {
    void Fields(engine::Fields& f) {
      f("Uses", Uses);
      f("Reward", Reward);
      f("Bonus", Bonus);
    }

    // Counted from the very first use, not from the level before. The list has to ascend, as
    // LevelFor counts thresholds and DescribeLevels subtracts neighbours.
    int Uses = 0;
    // The bonus is paid on top of the reward, to accounts with Glintra.
    Loot Reward, Bonus;
  };

  void Fields(engine::Fields& f) {
    f("Levels", Levels);
    f("AtTheTop", AtTheTop);
    f("Partners", Partners);
  }

  // By category or id; nothing for others.
  const Partner* Find(std::string_view name) const {
    auto found = std::ranges::find_if(
        Partners, [&](auto& partner) { return partner.Category == name || std::to_string(partner.Id) == name; });
    return found == Partners.end() ? nullptr : &*found;
  }
  // Below 1 for a partner who is closed.
  int LevelFor(int uses) const {
    // The level is the number of thresholds reached. With thresholds 1, 3, 6, 10 and 15, 4 uses
    // make level 2, and no uses make 0.
    return int(std::ranges::count_if(Levels, [&](const Level& level) { return level.Uses <= uses; }));
  }

  std::vector<Level> Levels;
  // What a partner at the last level says in the place of what the next ones bring.
  std::string AtTheTop;
  std::vector<Partner> Partners;
};

// The names themselves are sent to the game as the status of an event, so they can't be renamed
// freely.
enum class NewsKind { Open, Level_up };
BOOST_DESCRIBE_ENUM(NewsKind, Open, Level_up)

struct PartnerNews {
  void Fields(engine::Fields& f) {
    f("Kind", Kind);
    f("IsAnnounced", IsAnnounced);
  }

  NewsKind Kind = NewsKind::Open;
  bool IsAnnounced = false;
};

// By category.
struct Partnerships {
  void Fields(engine::Fields& f) {
    f("Uses", Uses);
    f("News", News);
  }

  // Whoever has no entry has 0 uses. Looking doesn't create one.
  int UsesOf(const Partner& partner) const {
    auto uses = Uses.find(partner.Category);
    return uses == Uses.end() ? 0 : uses->second;
  }

  std::map<std::string, int> Uses;
  // Until the player has looked at the partner.
  std::map<std::string, PartnerNews> News;
};

struct ShownNews {
  void Fields(engine::Fields& f) { f("categories", Categories, FieldOption::Required); }

  std::vector<std::string> Categories;
};

// Worked out from the uses each time and stored nowhere. New thresholds therefore change levels at
// once, but pay nothing by themselves, as rewards are granted when a use crosses a threshold.
int LevelOf(Call& call, const Partner& partner) {
  return call.Rules<PartnerRules>().LevelFor(call.State<Partnerships>().UsesOf(partner));
}

// Each partner's errand must exist among the mission rules, or `at` throws.
const Errand& ErrandOf(Call& call, const Partner& partner) {
  return call.Rules<MissionRules>().Errands.at(partner.Errand);
}

Json DescribeBuilding(Call& call, const Partner& partner) {
  auto& description = ErrandOf(call, partner).Description;
  // The business id is the model without its folder: "buildings/bus-stop_02_01" becomes
  // "bus-stop_02_01". A name without a slash stays whole, since npos + 1 is 0.
  return {{"id", partner.Id},
          {"name", partner.Name},
          {"description", description},
          {"shortDescription", description},
          {"metaType", "IMMOVABLE"},
          {"assetKey", partner.Building},
          {"businessId", partner.Building.substr(partner.Building.find('/') + 1)},
          {"category", partner.Category},
          {"displayCategory", partner.Name},
          {"representsService", true}};
}

// The one that is being earned is the only one with progress. What brings nothing is left out.
Json DescribeLevels(Call& call, const Partner& partner) {
  auto& levels = call.Rules<PartnerRules>().Levels;
  int uses = call.State<Partnerships>().UsesOf(partner), reached = LevelOf(call, partner);
  Json infos = Json::array();
  for (int i = 0; i < std::ssize(levels); ++i) {
    Json info = {{"level", i + 1}};
    int before = i == 0 ? 0 : levels[i - 1].Uses;
    // Progress counts from the threshold before. With 4 uses between thresholds 3 and 6, it is 1
    // of 3. At the top, no index equals the level reached, so no progress is shown.
    if (i == reached) {
      info["progress"] = {{"counter", {{"current", uses - before}, {"target", levels[i].Uses - before}}}};
    }
    // Nothing is left to collect for a level that was reached, as RaisePartner has paid it
    // already.
    const char* status = i < reached ? "CLAIMED" : "BLOCKED";
    for (auto& [name, loot] : {std::pair{"commonReward", levels[i].Reward}, {"bonusGlintraReward", levels[i].Bonus}}) {
      if (loot.Points > 0) info[name] = {{"reward", DescribePromised(loot)}, {"status", status}};
    }
    infos.push_back(info);
  }
  // Names the level being earned, not the one reached: 2 reached gives 3. At the last level it
  // stays there.
  return {{"currentLevel", std::min(reached + 1, int(levels.size()))}, {"levelUpInfos", infos}};
}

// How many of its things the player has, and how many there are. The house comes by itself.
Json DescribeBelongings(Call& call, const Partner& partner) {
  auto house = FindOnMap(call, partner.Building);
  Json stats = Json::array();
  for (auto [name, kind] :
       {std::pair{"DECOR", ItemKind::IMMOVABLE}, {"PERSON", ItemKind::PERSON}, {"VEHICLE", ItemKind::VEHICLE}}) {
    int owned = 0, available = 0;
    for (auto& item : call.Rules<Catalogue>().Items) {
      if (item.Partner != partner.Category || item.Kind() != kind) continue;
      ++available;
      // Adds 0 or 1, so several copies of a thing count once. The house counts by its id, and an
      // empty `house` equals none.
      owned += item.Id == house || CountIn(TownOf(call), item) > 0;
    }
    stats.push_back({{"name", name}, {"owned", owned}, {"available", available}});
  }
  return stats;
}

// A house for which there is no room comes with the next region, and nobody hears of it before.
bool IsAwaited(Call& call, const Partner& partner) { return !FindOnMap(call, partner.Building); }

const char* StatusOf(Call& call, const Partner& partner) { return LevelOf(call, partner) > 0 ? "Unlocked" : "Locked"; }

}  // namespace

RULES(PartnerRules)
STATE(Partnerships)

ON_EVENT(RaisePartner) {
  auto& rules = call.Rules<PartnerRules>();
  auto* partner = event.Name == "UsedService" ? rules.Find(event.Subject) : nullptr;
  if (!partner) return;
  auto& partnerships = call.State<Partnerships>();
  // Taken before the uses grow, because the level follows from them and couldn't be told
  // afterwards.
  int before = LevelOf(call, *partner);
  partnerships.Uses[partner->Category] += event.Amount;
  int level = LevelOf(call, *partner);
  if (level == before) return;

  // One event may carry several uses and cross more than one threshold, so each level on the way
  // is paid. From 0 to 3 uses, with thresholds 1 and 3, the first two levels are paid.
  for (int i = before; i < level; ++i) {
    auto& step = rules.Levels.at(i);
    Grant(call, call.State<Account>().HasGlintra ? step.Reward + step.Bonus : step.Reward);
  }
  // Who hasn't heard that it is open hears of that first.
  bool isNew = before == 0;
  auto& news = partnerships.News;
  // News that were not announced yet are kept: "Open" isn't replaced by a later level, and a
  // second level adds nothing to the first. Announced ones give way to a fresh entry, which has to
  // be announced again.
  if (isNew || !news.contains(partner->Category) || news[partner->Category].IsAnnounced) {
    news[partner->Category] = {isNew ? NewsKind::Open : NewsKind::Level_up};
  }
  call.Notify({{"operation", isNew ? "partner-immovable-unlocked" : "partner-level-up"},
               {"message", ToText(Json{{"category", partner->Category}})}});
}

Json DescribeServices(Call& call) {
  Json services = Json::array();
  for (auto& partner : call.Rules<PartnerRules>().Partners) {
    Json service = {{"category", partner.Category},
                    {"description", ErrandOf(call, partner).Description},
                    {"partnerId", partner.Id},
                    {"partnerImmovableMetaView", DescribeBuilding(call, partner)},
                    {"unlockStatus", StatusOf(call, partner)}};
    // Closed partners have no level to show, so the key is left out for them.
    if (int level = LevelOf(call, partner); level > 0) service["unlockedPartnerInfo"] = {{"level", level}};
    services.push_back(service);
  }
  return services;
}

bool IsHouseOfPartner(Call& call, const std::string& assetKey) {
  return std::ranges::count(call.Rules<PartnerRules>().Partners, assetKey, &Partner::Building) > 0;
}

// A partner is open from level 1, thus from the first threshold on.
bool IsHouseOfOpenPartner(Call& call, const std::string& assetKey) {
  return std::ranges::any_of(call.Rules<PartnerRules>().Partners, [&](const Partner& partner) {
    return partner.Building == assetKey && LevelOf(call, partner) > 0;
  });
}

Json DescribeServiceLink(Call& call, const std::string& category) {
  auto* partner = call.Rules<PartnerRules>().Find(category);
  // An unknown category is no Refusal here. The partner's route passes one that it has already
  // looked up.
  if (!partner) throw InvalidOperation("There is no partner " + category);
  return {{"link", ErrandOf(call, *partner).Link}, {"text", partner->Button}};
}

Json DescribePartnerEvents(Call& call) {
  Json events = Json::array();
  for (auto& [category, news] : call.State<Partnerships>().News) {
    // The keys were written by RaisePartner for partners that it had found, so the result isn't
    // checked. A partner has to stay in the rules as long as any player has news of it.
    auto& partner = *call.Rules<PartnerRules>().Find(category);
    // Waiting for the house holds back "Open" alone. The news stay unannounced meanwhile, and are
    // told once the house is on the map.
    if (news.IsAnnounced || (news.Kind == NewsKind::Open && IsAwaited(call, partner))) continue;
    events.push_back({{"category", category}, {"assetKey", partner.Building}, {"status", NameOf(news.Kind)}});
  }
  return events;
}

Json DescribeRisenPartners(Call& call) {
  Json partners = Json::array();
  for (auto& [category, news] : call.State<Partnerships>().News) {
    // Whether it was announced doesn't matter here: the badge lasts until the partner's page is
    // opened.
    if (news.Kind != NewsKind::Level_up) continue;
    auto& partner = *call.Rules<PartnerRules>().Find(category);
    // A partner whose house isn't on the map gets -1 as its building.
    partners.push_back({{"buildingId", FindOnMap(call, partner.Building).value_or(-1)}, {"partnerId", partner.Id}});
  }
  return partners;
}

// By id or category.
ROUTE(Get, "v1/partners/{partner}") {
  auto* partner = call.Rules<PartnerRules>().Find(call.Path("partner"));
  if (!partner) throw Refusal("no-such-partner", call.Path("partner"), Refusal::NotFound);
  // That a house has come is still to be told over the town.
  auto& news = call.State<Partnerships>().News;
  auto known = news.find(partner->Category);
  // Looking at the page changes state: it removes a new level, announced or not, and an opening
  // that was announced.
  if (known != news.end() && (known->second.Kind != NewsKind::Open || known->second.IsAnnounced)) news.erase(known);
  Json uses = Json::array({partner->Use});
  auto& rules = call.Rules<PartnerRules>();
  bool isAtTheTop = LevelOf(call, *partner) == std::ssize(rules.Levels);
  return {
      {"partnerId", partner->Id},
      {"unlockStatus", StatusOf(call, *partner)},
      {"partnerImmovableMetaView", DescribeBuilding(call, *partner)},
      {"externalServiceLinkView", DescribeServiceLink(call, partner->Category)},
      {"enjoyDescription", isAtTheTop ? rules.AtTheTop : ""},
      {"unlockActions", uses},
      {"levelUpInfos", DescribeLevels(call, *partner)},
      {"partnerActions", Json::array({{{"text", partner->Use}, {"weight", 1}}})},
      {"partnerStats", DescribeBelongings(call, *partner)},
  };
}

ROUTE(Post, "v1/partners/events/shown") {
  auto& news = call.State<Partnerships>().News;
  // Others may have come since the player was told of these.
  for (auto& category : call.Body<ShownNews>().Categories) {
    // Marked rather than erased, as the badge for a new level still needs the entry. Categories
    // without news are passed over.
    if (auto shown = news.find(category); shown != news.end()) shown->second.IsAnnounced = true;
  }
  return {};
}

}  // namespace standins::backend
