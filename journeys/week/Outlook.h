#pragma once

#include "journeys/week/Hands.h"
#include "standins/backend/missions/MissionRules.h"

namespace journeys {

// The currencies by their names in the backend's wallet.
inline constexpr std::pair<const char*, int backend::Loot::*> Currencies[] = {
    {"Coins", &backend::Loot::Coins},
    {"Birds", &backend::Loot::Birds},
    {"Fish", &backend::Loot::Fish},
    {"Points", &backend::Loot::Points},
};

// What a player knows of their game. It is as old as the last `Refresh`.
class Outlook {
 public:
  static const backend::Catalogue& Catalogue();
  static const backend::MissionRules& MissionRules();

  explicit Outlook(Hands& hands) : _hands(hands) {}

  void Refresh();

  bool CanAfford(const Offer& offer) const;
  bool Has(const backend::Item& item) const;
  bool HasDistrict(std::string_view tag) const;
  // Whether an open mission counts this event.
  bool IsAskedFor(std::string_view event, std::string_view subject) const;

  // The currencies and the energy.
  backend::Loot Purse;
  int Level = 1;
  std::vector<int> UnclaimedLevels;
  int BoardLevel = 1;
  backend::Town Town;
  std::vector<Quest> Quests;
  // The rules of the missions whose rewards they have had, by the missions' ids.
  std::map<int64_t, const backend::MissionRule*> Collected;
  std::vector<Offer> Offers;
  // In points.
  int Payments = 0;

 private:
  void ReadLevels(const Json& career);
  void ReadMissions(const Json& log);
  void ReadShop();
  void ReadStatuses(const backend::Purchases& purchases);

  Hands& _hands;
};

}  // namespace journeys
