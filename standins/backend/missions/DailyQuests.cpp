/*
 * Gives subscribers a few quests a day for using partners' services, and pays for them as soon as
 * they are done. The choice of quests is worked out from the date and the rules whenever it is
 * needed, so only the uses, the stars and whether the list was seen are stored. A "UsedService"
 * event advances the quest of that partner, and the two routes tell the game what there is.
 * Everything goes through `LogOfToday`, which starts afresh when the day changes.
 */
#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/missions/EverydayRewards.h"
#include "standins/backend/routes/Account.h"
#include "standins/backend/routes/Loot.h"
#include "standins/backend/routes/Partners.h"
#include "standins/backend/routes/Promocodes.h"

namespace standins::backend {

namespace {

struct DailyQuestRules {
  // The partner's name ties things together: it is compared with the event's subject, is the key
  // in the log, and ends the quest's id. Two quests of one partner on the same day would share
  // their count.
  struct Quest {
    void Fields(engine::Fields& f) {
      f("Partner", Partner);
      f("Uses", Uses);
      f("Stars", Stars);
      f("Reward", Reward);
      f("Name", Name);
      f("Description", Description);
    }

    // How often whose service is to be used.
    std::string Partner;
    // The count in the log stops at this number, and reaching it pays the reward.
    int Uses = 1;
    int Stars = 0;
    Loot Reward;
    std::string Name, Description;
  };

  void Fields(engine::Fields& f) {
    f("AtOnce", AtOnce);
    f("Done", Done);
    f("AboutCodes", AboutCodes);
    f("CodesLink", CodesLink);
    f("Quests", Quests);
  }

  // Both the most quests in a day and how far the usual ones move on from one day to the next.
  int AtOnce = 1;
  std::string Done, AboutCodes, CodesLink;
  std::vector<Quest> Quests;
};

using Quest = DailyQuestRules::Quest;

// Of the day on which the player last did anything about it.
struct DailyQuestLog {
  void Fields(engine::Fields& f) {
    f("Day", Day);
    f("Uses", Uses);
    f("IsSeen", IsSeen);
    f("Stars", Stars);
  }

  int64_t Day = 0;
  // By partner.
  std::map<std::string, int> Uses;
  bool IsSeen = false;
  // Of all days. What they are good for is up to the subscription.
  int Stars = 0;
};

// On a new day the whole log is replaced, which clears uses and the seen mark; only the stars are
// carried over. There is no timer for this, so the log must not be read directly where today's
// state is meant.
DailyQuestLog& LogOfToday(Call& call) {
  auto& log = call.State<DailyQuestLog>();
  if (log.Day != DayOf(call)) log = {.Day = DayOf(call), .Stars = log.Stars};
  return log;
}

// Four different partners. Once a week, on Fridays, one of them has a promo code.
std::vector<const Quest*> QuestsOfToday(Call& call) {
  // An empty list also keeps events from counting for those without a subscription.
  if (!call.State<Account>().HasGlintra) return {};
  auto& rules = call.Rules<DailyQuestRules>();
  std::vector<const Quest*> usual, withCode, today;
  for (auto& quest : rules.Quests) (quest.Reward.Promocodes.empty() ? usual : withCode).push_back(&quest);
  // Passes over a second quest of the same partner, and anything beyond the day's number.
  auto add = [&](const Quest* quest) {
    bool isTaken = std::ranges::any_of(today, [&](auto* other) { return other->Partner == quest->Partner; });
    if (!isTaken && std::ssize(today) < rules.AtOnce) today.push_back(quest);
  };
  // The calendar begins on a Thursday.
  constexpr int64_t Week = 7, Friday = 1;
  int64_t day = DayOf(call);
  // Added first, so that it is sure of a place. Day 1 was a Friday and takes the first quest with
  // a code, day 8 the second, and so on around the list.
  if (day % Week == Friday) add(withCode.at(day / Week % std::ssize(withCode)));
  // Walks the whole list if need be, to make up for partners passed over. With 4 at once and 10
  // usual quests, day 3 begins at 12 % 10, which is the third.
  for (int64_t i = 0; i < std::ssize(usual); ++i) add(usual.at((day * rules.AtOnce + i) % std::ssize(usual)));
  return today;
}

// Stars come before points and points before codes; those with an amount of zero are left out, so
// places in the list can shift.
Json DescribeRewards(Call& call, const Quest& quest) {
  auto& rules = call.Rules<DailyQuestRules>();
  Json rewards = Json::array();
  if (quest.Stars > 0) rewards.push_back({{"type", "STARS"}, {"amount", quest.Stars}});
  if (quest.Reward.Points > 0) rewards.push_back({{"type", "GLINTRA_POINTS"}, {"amount", quest.Reward.Points}});
  for (auto& service : quest.Reward.Promocodes) {
    rewards.push_back({{"type", "PROMO_CODE"},
                       {"service", service},
                       {"hint", DescribeOffer(call, service)},
                       {"description", rules.AboutCodes},
                       {"rewardLink", rules.CodesLink},
                       {"additionalLinks", Json::array({DescribeServiceLink(call, quest.Partner)})}});
  }
  return rewards;
}

Json DescribeQuest(Call& call, const Quest& quest) {
  auto& log = LogOfToday(call);
  // Looking a partner up here also enters them in the log, with zero uses.
  int uses = log.Uses[quest.Partner];
  bool isDone = uses >= quest.Uses;
  Json link = DescribeServiceLink(call, quest.Partner);
  return {{"id", fmt::format("{}-{}", log.Day, quest.Partner)},
          {"name", quest.Name},
          {"description", quest.Description},
          {"status", isDone     ? "COMPLETED"
                     : uses > 0 ? "IN_PROGRESS"
                                : "NEW"},
          {"category", quest.Partner},
          {"progress", {{"current", uses}, {"target", quest.Uses}}},
          {"progressBarText", isDone ? call.Rules<DailyQuestRules>().Done : fmt::format("{} / {}", uses, quest.Uses)},
          {"serviceLink", link["link"]},
          {"buttonText", link["text"]},
          {"reward", DescribeRewards(call, quest)}};
}

}  // namespace

RULES(DailyQuestRules)
STATE(DailyQuestLog)

ON_EVENT(AdvanceDailyQuests) {
  if (event.Name != "UsedService") return;
  for (auto* quest : QuestsOfToday(call)) {
    auto& log = LogOfToday(call);
    int& uses = log.Uses[quest->Partner];
    // A quest that is full is skipped, and this is what keeps it from paying twice.
    if (quest->Partner != event.Subject || uses >= quest->Uses) continue;
    // Uses beyond the target are dropped: at 1 of 2, an amount of 5 makes 2.
    uses = std::min(uses + event.Amount, quest->Uses);
    if (uses < quest->Uses) continue;
    log.Stars += quest->Stars;
    Grant(call, quest->Reward);
  }
}

ROUTE(Get, "v1/glintra-daily/status") {
  bool hasDaily = call.State<Account>().HasGlintra;
  // The log starts each day unseen, so this turns true again by itself until the list is asked
  // for.
  return {{"status", {{"hasDaily", hasDaily}, {"hasNewMissions", hasDaily && !LogOfToday(call).IsSeen}}}};
}

ROUTE(Post, "v1/mission/glintra-daily") {
  // Asking for the list is what counts as seeing it.
  LogOfToday(call).IsSeen = true;
  Json quests = Json::array();
  for (auto* quest : QuestsOfToday(call)) quests.push_back(DescribeQuest(call, *quest));
  return {{"missions", quests}};
}

}  // namespace standins::backend
