/*
 * Turns the backend's answer into quests that the game can show. ReadDailyQuests reads the fields
 * of each quest, with the rewards going through ReadRewards, and then adjusts statuses and texts
 * in place. A reward that can't be read is logged and skipped, whereas a quest that can't be read
 * fails the whole answer.
 */
#include "game/legacy/quests/DailyQuest.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/base/Log.h"
#include "engine/frame/Calendar.h"
#include "game/api/fields/ReadBy.h"

namespace legacy {

namespace {

// The backend may send a kind by name in any case, or by number as text: "2" is Promo_Code. The
// order of the values is therefore part of the format.
enum class DailyRewardType : uint8_t { Glintra_Points, Stars, Promo_Code };
BOOST_DESCRIBE_ENUM(DailyRewardType, Glintra_Points, Stars, Promo_Code)

// Of several rewards of one kind, the first one counts.
void ReadReward(DailyRewardType type, const Json& data, DailyRewards& rewards) {
  auto read = [&](int& amount) {
    // Zero stands for not yet read. Stars of 3 and then 9 give 3, but 0 and then 9 give 9.
    if (amount == 0) amount = api::Inner<int, "amount">(data);
  };
  switch (type) {
    case DailyRewardType::Glintra_Points: return read(rewards.GlintraPoints);
    case DailyRewardType::Stars: return read(rewards.Stars);
    case DailyRewardType::Promo_Code:
      if (!rewards.PromoCode) rewards.PromoCode = FromJson<PromoCodeDailyReward>(data);
      return;
  }
  // Reached only by a value outside the three kinds; ReadRewards catches it and goes on.
  throw BadData("There is no such kind");
}

DailyRewards ReadRewards(const Json& data) {
  DailyRewards rewards;
  for (auto& reward : FromJson<std::vector<Json>>(data)) {
    if (!reward.is_object()) {
      Log::Error("daily reward isn't object : {}", reward.is_null() ? "" : ToText(reward));
      continue;
    }
    auto name = reward.contains("type") && reward["type"].is_string() ? reward["type"].get<std::string>() : "";
    auto type = ParseEnum<DailyRewardType>(name);
    if (!type) {
      Log::Error("unsupported DailyRewardType value {}", name);
      continue;
    }
    // Caught for each reward by itself, so that stars with an unreadable amount don't cost the
    // player the points listed after them.
    try {
      ReadReward(*type, reward, rewards);
    } catch (const BadData&) {
      Log::Error("unsupported DailyRewardType for create BaseDailyReward {}", name);
    }
  }
  return rewards;
}

// Nobody but the marketplace has to confirm what was done.
DailyQuestStatus GetStatus(const DailyQuest& quest) {
  using enum DailyQuestStatus;
  // The category is compared exactly, in capitals. Achieved with "CABBO" becomes In_Progress,
  // while Reached becomes In_Progress for whatever partner.
  bool isUnderWay = quest.Status == Reached || (quest.Status == Achieved && quest.Category != "TRADORY");
  return isUnderWay ? In_Progress : quest.Status;
}

// Other entities stay as they are.
void ReplaceSpecialSymbols(std::string& text) { boost::replace_all(text, "&nbsp;", "\u00A0"); }

}  // namespace

void PromoCodeDailyReward::Link::Fields(engine::Fields& f) {
  f("link", Address);
  f("text", Text);
}

void PromoCodeDailyReward::Fields(engine::Fields& f) {
  using enum FieldOption;
  f("service", Service, NullIsMissing);
  f("hint", Hint, NullIsMissing);
  f("description", Description, NullIsMissing);
  f("rewardLink", CollectLink, NullIsMissing);
  f("additionalLinks", AdditionalLinks, NullIsMissing);
  f("expiredAt", ExpiredAt);
}

// Without a date it never expires; at the very moment of the date it already has.
bool PromoCodeDailyReward::HasExpired() const { return ExpiredAt && The<Calendar>().UtcNow() >= *ExpiredAt; }

void DailyQuest::Progress::Fields(engine::Fields& f) {
  f("current", Current, FieldOption::Required);
  f("target", Target, FieldOption::Required);
}

void DailyQuest::Fields(engine::Fields& f) {
  using enum FieldOption;
  f("id", Id, Required);
  f("name", Name, NullIsMissing);
  f("description", Description, NullIsMissing);
  f("status", Status, Required);
  f("category", Category, Required);
  f("progress", Progress, Required);
  f("progressBarText", ProgressBarText, NullIsMissing);
  f("serviceLink", ServiceLink, NullIsMissing);
  f("buttonText", ButtonText, NullIsMissing);
  // The list has to be there, but it may be empty.
  f.Through<api::ReadBy<ReadRewards>>("reward", Rewards, Required);
}

std::vector<DailyQuest> ReadDailyQuests(const Json& answer) {
  auto quests = api::Inner<std::vector<DailyQuest>, "missions">(answer);
  for (auto& quest : quests) {
    // This needs the category as well as the status, so it waits until the quest has been read
    // completely.
    quest.Status = GetStatus(quest);
    for (auto* text : {&quest.Name, &quest.Description, &quest.ProgressBarText, &quest.ButtonText}) {
      ReplaceSpecialSymbols(*text);
    }
    if (auto& code = quest.Rewards.PromoCode) {
      ReplaceSpecialSymbols(code->Hint);
      ReplaceSpecialSymbols(code->Description);
      for (auto& link : code->AdditionalLinks) ReplaceSpecialSymbols(link.Text);
    }
  }
  return quests;
}

}  // namespace legacy
