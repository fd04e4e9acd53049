#pragma once

#include "engine/net/Url.h"
#include "engine/streams/Collection.h"
#include "game/data/loot/RewardType.h"

// Places in the game that the host can send the player to.
namespace app {

namespace DeepLinkConstants {

inline constexpr std::string_view InviteType = "invite";
inline constexpr std::string_view AwardType = "award";
inline constexpr std::string_view GameType = "game";

inline constexpr std::string_view PartnerLanding = "partnerLanding";
inline constexpr std::string_view MissionCard = "missionCard";
inline constexpr std::string_view MissionsScreen = "missionsScreen";
inline constexpr std::string_view MiniGame = "miniGame";
inline constexpr std::string_view MiniGames = "miniGames";
inline constexpr std::string_view ShopCategory = "shopCategory";
inline constexpr std::string_view ShopCard = "shopCard";
inline constexpr std::string_view SeasonalEvent = "seasonalEvent";
inline constexpr std::string_view UserScreen = "userScreen";
inline constexpr std::string_view Circuitvale = "circuitvale";
inline constexpr std::string_view Daily = "daily";
inline constexpr std::string_view PromoCodes = "promoCodes";
inline constexpr std::string_view GetReward = "getReward";
inline constexpr std::string_view UpdateRiver = "updateRiver";

// Paths that lead nowhere, and about which the town doesn't complain.
inline constexpr std::string_view IgnorePaths[] = {"1234"};

}  // namespace DeepLinkConstants

// Whether the host, when it is to open this address, hands it back to the game instead of showing a page.
inline bool LeadsIntoGame(std::string_view address) {
  auto url = Url::Parse(address);
  return url && !url->IsWeb() && url->Host() == DeepLinkConstants::GameType;
}

class IDeepLink {
 public:
  virtual ~IDeepLink() = default;
  virtual std::string_view Type() const = 0;
  virtual std::string_view Path() const = 0;
};

// Links wait here until the town takes them out.
using DeepLinkCollection = Collection<Ref<IDeepLink>>;

// One that is nothing but its path, and the base of those that carry more.
class DeepLink : public Object, public IDeepLink {
 public:
  explicit DeepLink(std::string_view path, std::string_view type = DeepLinkConstants::GameType)
      : _type(type), _path(path) {}

  std::string_view Type() const final { return _type; }
  std::string_view Path() const final { return _path; }

 private:
  std::string _type, _path;
};

struct PartnerLandingDeepLink final : DeepLink {
  explicit PartnerLandingDeepLink(int64_t partnerId)
      : DeepLink(DeepLinkConstants::PartnerLanding), PartnerId(partnerId) {}

  int64_t PartnerId;
};

struct MissionCardDeepLink final : DeepLink {
  explicit MissionCardDeepLink(std::string missionSpecId)
      : DeepLink(DeepLinkConstants::MissionCard), MissionSpecId(std::move(missionSpecId)) {}

  std::string MissionSpecId;
};

struct MiniGameDeepLink final : DeepLink {
  explicit MiniGameDeepLink(std::string miniGameName)
      : DeepLink(DeepLinkConstants::MiniGame), MiniGameName(std::move(miniGameName)) {}

  std::string MiniGameName;
};

struct ShopCategoryDeepLink final : DeepLink {
  explicit ShopCategoryDeepLink(std::string category)
      : DeepLink(DeepLinkConstants::ShopCategory), Category(std::move(category)) {}

  std::string Category;
};

struct ShopCardDeepLink final : DeepLink {
  explicit ShopCardDeepLink(int64_t card) : DeepLink(DeepLinkConstants::ShopCard), Card(card) {}

  int64_t Card;
};

struct SeasonalEventDeepLink final : DeepLink {
  SeasonalEventDeepLink(std::string gameBusinessId, std::string eventBusinessId)
      : DeepLink(DeepLinkConstants::SeasonalEvent),
        GameBusinessId(std::move(gameBusinessId)),
        EventBusinessId(std::move(eventBusinessId)) {}

  std::string GameBusinessId, EventBusinessId;
};

struct GetRewardDeepLink final : DeepLink {
  explicit GetRewardDeepLink(data::RewardMap rewards)
      : DeepLink(DeepLinkConstants::GetReward), Rewards(std::move(rewards)) {}

  data::RewardMap Rewards;
};

}  // namespace app
