#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"

namespace legacy {

enum class DailyQuestStatus : uint8_t {
  Achieved,  // done, but the partner has yet to confirm it
  In_Progress,
  New,
  Reached,
  Completed,
  Expired
};
BOOST_DESCRIBE_ENUM(DailyQuestStatus, Achieved, In_Progress, New, Reached, Completed, Expired)

// A promo code that a quest brings.
struct PromoCodeDailyReward {
  struct Link {
    std::string Address, Text;

    void Fields(engine::Fields& f);
  };

  void Fields(engine::Fields& f);

  bool HasExpired() const;

  std::string Service;
  // What is said of it on the card, and in the dialogue that explains it.
  std::string Hint, Description;
  // Where the player gets it once the quest is done.
  std::string CollectLink;
  std::vector<Link> AdditionalLinks;
  std::optional<DateTime> ExpiredAt;
};

struct DailyRewards {
  int Stars = 0, GlintraPoints = 0;
  std::optional<PromoCodeDailyReward> PromoCode;
};

// One of the day's quests, as the backend tells of it.
struct DailyQuest {
  struct Progress {
    int Current = 0, Target = 0;

    void Fields(engine::Fields& f);
  };

  void Fields(engine::Fields& f);

  bool IsCompleted() const { return Status == DailyQuestStatus::Completed; }

  std::string Id, Name, Description;
  DailyQuestStatus Status{};
  // The partner whose service it is about.
  std::string Category;
  DailyQuest::Progress Progress;
  std::string ProgressBarText;
  std::string ServiceLink, ButtonText;
  DailyRewards Rewards;
};

// What the backend answers. Throws `BadData` for quests that can't be read; a reward that can't is left out.
std::vector<DailyQuest> ReadDailyQuests(const Json& answer);

}  // namespace legacy
