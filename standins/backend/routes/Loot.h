#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// Whatever can be won or paid. Rules write it as {"Coins": 50, "Energy": 5}.
struct Loot {
  void Fields(engine::Fields& f);

  int Experience = 0;
  int Coins = 0;
  int Birds = 0;
  int Fish = 0;
  int Points = 0;
  int Energy = 0;
  int Erasers = 0;
  int Brushes = 0;
  int Hooks = 0;
  // By their services, and by their ids. These can only be won.
  std::vector<std::string> Promocodes;
  std::vector<std::string> Chests;
};

Loot operator+(Loot lhs, const Loot& rhs);

// The one way in which a player gains anything. Tells "Earned" for each kind, and answers the loot as the game reads
// one that was delivered. The game books rewards by itself, so grant the very `Loot` that was advertised.
Json Grant(Call& call, const Loot& loot);

// As the game reads the bundles of missions, pinatas and minigames.
Json DescribeBundle(const Loot& loot);
// As the game reads loot that is only promised.
Json DescribePromised(const Loot& loot);

// The one way in which a player pays. Tells "Spent" for each kind, and refuses who has too little.
void Charge(Call& call, const Loot& price);

}  // namespace standins::backend
