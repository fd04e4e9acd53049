#pragma once

#include "game/api/rewards/RewardPieces.h"

namespace api {

enum class RewardStatus { Blocked, Available, Claimed, Empty, Undefined };
BOOST_DESCRIBE_ENUM(RewardStatus, Blocked, Available, Claimed, Empty, Undefined)

// So many of one kind. False when there are none.
struct RewardAmount {
  RewardType Type = RewardType::Resources;
  int Count = 0;

  explicit operator bool() const { return Count > 0; }
};

// What the arcade games and the older town promise, show and grant. Not to be taken for the loot of the present town.
struct RewardData {
  void Fields(engine::Fields& f);

  // Cards, tickets and what is unlocked are of no kind.
  int GetCount(RewardType type) const;
  // By the name of the kind, which is all that the merge-two game knows.
  int GetCount(std::string_view type) const;
  bool HasReward(RewardType type) const { return GetCount(type) > 0; }
  // In the order of the enumeration.
  RewardAmount FirstReward() const;

  bool IsEmpty() const;
  // Adds what a player gets. What the reward unlocks, and how it stands, isn't part of that.
  RewardData& operator+=(const RewardData& other);
  // How many different chests there are.
  int ExternalLootPiecesCount() const;

  // For the log.
  std::string ToString() const;

  RewardStatus Status = RewardStatus::Blocked;
  int ActionPoints = 0;
  int Experience = 0;
  int GlintraPoints = 0;
  int Resources = 0;  // coins
  std::vector<int> Cards;
  std::vector<Match3ItemData> Match3Items;
  std::vector<ExternalLootData> ExternalLootPieces;
  std::vector<PromoCodeRewardData> PromoCodes;
  std::string UnlockMetaId;  // of an item that it unlocks
  int Tickets = 0;
  bool IsFirstTicket = false;
};

}  // namespace api
