#include "game/town/attractions/mining/screens/MiningCard.h"

#include "game/data/loot/RewardsExtensions.h"

namespace town::attractions {

namespace {

using data::RewardType;

// Of the server's day, which is UTC.
constexpr std::chrono::hours PeriodStart{21};

// One capsule for each kind, with its first count. Whose the promo codes are isn't known yet, so they share the last.
std::vector<MiningCapsule> CapsulesOf(const std::vector<data::PossibleReward>& rewards, LockLevel lock) {
  std::vector<MiningCapsule> capsules;
  std::set<RewardType> shown;
  int promoCodes = 0;
  for (auto& reward : rewards) {
    for (auto [type, count] : data::ToRewardTypesDictionary(reward.ToLootBundle())) {
      if (count != 0 && shown.insert(type).second) capsules.push_back({type, count, lock != LockLevel::None});
    }
    promoCodes += int(reward.Promocodes.size());
  }
  if (promoCodes > 0) capsules.push_back({RewardType::Promo_Code_Chomvel, promoCodes, lock != LockLevel::None});
  if (!capsules.empty()) capsules.front().Level = lock;
  return capsules;
}

// During the first hour of a period, that is the one that has just begun.
DateTime NextPeriodStart(DateTime serverNow) {
  using namespace std::chrono;
  DateTime start = floor<days>(serverNow) + PeriodStart;
  return floor<hours>(serverNow) > start ? start + days(1) : start;
}

}  // namespace

std::vector<MiningCapsule> MiningCard::Capsules() const {
  std::vector<data::PossibleReward> reached;
  std::vector<MiningCapsule> locked;
  for (auto& [level, rewards] : Tiers) {
    if (level < ShownProgress()) {
      std::ranges::copy(rewards, std::back_inserter(reached));
    } else {
      std::ranges::copy(CapsulesOf(rewards, LockLevel(std::max(1, TierOf(level)))), std::back_inserter(locked));
    }
  }
  auto capsules = CapsulesOf(reached, LockLevel::None);
  std::ranges::copy(locked, std::back_inserter(capsules));
  return capsules;
}

std::optional<DateTime> MiningCard::RewardTime(DateTime now) const {
  if (Record && TierOf(Record->DistrictConstructionLevel) > 0) {
    if (Record->MiningStatus != Mining::Status::REWARD_COLLECTED) return now;
    return DateTime(std::chrono::seconds(Record->ExpiredAt)) - ServerOffset;
  }
  if (TierOf(ShownProgress()) == 0) return std::nullopt;
  return NextPeriodStart(now + ServerOffset) - ServerOffset;
}

}  // namespace town::attractions
