/*
 * Turns the backend's list of levels into sorted `ProgressData`. Each entry is read through
 * `LevelAnswer`, whose defaults stand for whatever the answer leaves out, and then put in its
 * place by level. Blocking comes last, since it goes by position in the sorted list.
 */
#include "game/api/rewards/LevelParserUtils.h"

#include "game/api/fields/ReadBy.h"
#include "game/data/player/Progress.h"

namespace api::LevelParserUtils {

namespace {

float ReadShare(const Json& data) {
  auto counter = Inner<data::Progress::ProgressCounter, "counter">(data);
  // Equal numbers are complete before any share is worked out, so 0 of 0 gives 1.
  return counter.Current == counter.Target ? 1 : counter.RelativeProgress();
}

// Whatever the backend says of it, a reward that brings nothing is empty.
RewardData ReadReward(const Json& data) {
  struct Offer {
    RewardStatus Status = RewardStatus::Blocked;
    RewardData Reward;

    void Fields(engine::Fields& f) {
      f("status", Status, FieldOption::NullIsMissing);
      f("reward", Reward, FieldOption::Required);
    }
  };
  auto offer = FromJson<Offer>(data);
  // `RewardData` doesn't read a status by itself, so it is set here from the offer around it.
  offer.Reward.Status = offer.Reward.IsEmpty() ? RewardStatus::Empty : offer.Status;
  return offer.Reward;
}

struct LevelAnswer {
  // What it doesn't name is behind the player.
  ProgressData Level{.Progress = 1,
                     .CommonRewards = {.Status = RewardStatus::Claimed},
                     .GlintraRewards = {.Status = RewardStatus::Claimed}};

  void Fields(engine::Fields& f) {
    using enum FieldOption;
    f("level", Level.Level, Required);
    f.Through<ReadBy<ReadShare>>("progress", Level.Progress, NullIsMissing);
    f.Through<ReadBy<ReadReward>>("commonReward", Level.CommonRewards, NullIsMissing);
    f.Through<ReadBy<ReadReward>>("bonusGlintraReward", Level.GlintraRewards, NullIsMissing);
  }
};

}  // namespace

std::vector<ProgressData> ParseLevels(const Json& levels, int currentLevel) {
  // No list gives one blocked entry, while an empty list gives an empty result.
  if (levels.is_null()) return {{.Blocked = true}};

  std::vector<ProgressData> list;
  for (auto& [level] : FromJson<std::vector<LevelAnswer>>(levels)) {
    // Inserting behind equal levels keeps duplicates in the order of the answer.
    list.insert(std::ranges::upper_bound(list, level.Level, {}, &ProgressData::Level), level);
  }
  // With a current level of 2, positions 0 and 1 stay open and blocking starts at position 2. A
  // negative level blocks the whole list.
  for (size_t i = size_t(std::max(0, currentLevel)); i < list.size(); ++i) {
    list[i].Blocked = true;
    list[i].Progress = 0;
  }
  return list;
}

std::optional<std::vector<ProgressData>> ReadLevels(const Json& levelUpInfos) {
  struct LevelUpInfos {
    int CurrentLevel = 0;
    Json Levels;

    void Fields(engine::Fields& f) {
      f("currentLevel", CurrentLevel);
      f("levelUpInfos", Levels);
    }
  };
  auto infos = FromJson<LevelUpInfos>(levelUpInfos);
  // Returned before `ParseLevels` could make its blocked entry, so callers can tell that there was
  // no list.
  if (infos.Levels.is_null()) return {};
  return ParseLevels(infos.Levels, infos.CurrentLevel);
}

}  // namespace api::LevelParserUtils
