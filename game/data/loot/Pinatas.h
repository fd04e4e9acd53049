#pragma once

#include "game/data/loot/LootBundle.h"

namespace data {

// How many of the town's figures take part in a pinata, and how many of them can be tapped.
struct PinataMetaClientPreferences {
  int InvolvedActors = 0;
  int ActivatableActors = 0;

  void Fields(engine::Fields& f);
};

// A small source of rewards in the town, and when it gives again.
struct PinataAvalibility {
  std::string Id;
  DateTime NextRewardAvailableAt;
  int AvailableUsages = 0;
  PinataMetaClientPreferences ClientPreferences;

  void Fields(engine::Fields& f);
};

struct AvailablePinatas {
  std::vector<PinataAvalibility> Pinatas;

  void Fields(engine::Fields& f);
};

struct PinataCollectReward {
  data::LootBundle LootBundle;
  DateTime NextRewardAt;
  int AvailableUsages = 0;

  void Fields(engine::Fields& f);
};

}  // namespace data
