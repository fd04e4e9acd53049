#pragma once

#include "game/api/partners/ServicesData.h"

namespace api {

// What the player's profile shows in the older town.
struct UserMenuData {
  void Fields(engine::Fields& f);

  bool HasGlintra = false;
  std::string PublicName;
  std::string Email;
  std::string AvatarId;
  bool IsAvatarEmpty = true;
  // Absent when the answer has none.
  std::optional<std::vector<ProgressData>> Levels;
  std::vector<LandingsData> Services;

  // What the player has placed.
  int SmallDecorAmount = 0;
  int MediumDecorAmount = 0;
  int VehiclesAmount = 0;
  int PeopleAmount = 0;
};

}  // namespace api
