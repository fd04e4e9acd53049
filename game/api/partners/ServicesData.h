#pragma once

#include "game/api/items/MetaData.h"
#include "game/api/rewards/ProgressData.h"

namespace api {

enum class ServiceUnlockStatus {
  Locked,
  Unlocked,
  Unlocking  // it is open, but its building isn't placed yet
};
BOOST_DESCRIBE_ENUM(ServiceUnlockStatus, Locked, Unlocked, Unlocking)

struct ExternalServiceLink {
  std::string Link;
  std::string Text;  // on the button that leads there

  void Fields(engine::Fields& f);
};

// A partner's service.
struct LandingsData {
  void Fields(engine::Fields& f);

  std::string Category;
  std::string Description;
  int64_t PartnerId = 0;
  ServiceUnlockStatus UnlockStatus = ServiceUnlockStatus::Locked;
  MetaData PartnerMeta;      // of its building
  std::optional<int> Level;  // once it is unlocked
};

// What the player has to do for a service.
struct UnlockAction {
  std::string Action;
};

struct EmptyData {};

struct LockedServiceButtonData {
  std::string Category;
  ServiceUnlockStatus Status = ServiceUnlockStatus::Locked;
  ExternalServiceLink LinkView;
  int64_t MetaId = 0;
};

// A row of the list that tells how to unlock a service.
using IServicesData = std::variant<LandingsData, EmptyData, UnlockAction, LockedServiceButtonData>;

// Everything about one service, for the screen that it has to itself.
struct ServicePartnerData {
  struct Action {
    std::string Text;
    int Weight = 0;

    void Fields(engine::Fields& f);
  };

  // So many of the decors, people or vehicles that it has to offer.
  struct Stat {
    std::string Name;  // "DECOR", "PERSON" or "VEHICLE"
    int Owned = 0;
    int Available = 0;

    void Fields(engine::Fields& f);
  };

  void Fields(engine::Fields& f);

  ServiceUnlockStatus UnlockStatus = ServiceUnlockStatus::Locked;
  int64_t PartnerId = 0;
  MetaData Meta;
  ExternalServiceLink ExternalLink;
  std::string OpenCondition;
  std::string EnjoyDescription;
  std::vector<std::string> UnlockActions;
  std::vector<ProgressData> Levels;
  std::vector<Action> PartnerActions;
  std::vector<Stat> PartnerStats;
};

}  // namespace api
