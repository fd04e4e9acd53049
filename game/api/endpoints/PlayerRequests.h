#pragma once

#include "game/api/requests/Endpoint.h"

// The player's account, and what belongs to it.
namespace api {

struct RequestStart {
  std::string Json;  // the whole body
};

struct RequestLevelUpReward {
  int Level = 0;

  bool operator==(const RequestLevelUpReward&) const = default;
};

struct VersionInfoBody {
  std::string Platform;
  std::string Version;
};

// Signs the user in.
struct ApiStart final : PostRequest<"v1/start", RequestStart, StartResponse> {
  std::string Path() const override;
  std::string Content() const override { return Body.Json; }
};

struct ApiUser final : GetRequest<"v1/user"> {};
struct ApiProfile final : GetRequest<"v2/user/profile"> {};
struct ApiUserMenu final : GetRequest<"v1/user/menu"> {};
struct ApiUserResources final : GetRequest<"v1/user/resources"> {};
struct ApiGetActionPoints final : GetRequest<"v1/user/action-points"> {};
struct ApiUserGlintraInfo final : GetRequest<"v1/user/glintra-info"> {};
struct ApiGetInviteCode final : GetRequest<"v1/user/invite-code"> {};
struct ApiMainScreenGet final : GetRequest<"v1/main-screen"> {};
struct PromoCodesRequest final : GetRequest<"v1/promocodes"> {};
struct ApiLevelUpInfo final : GetRequest<"v2/level-up/info"> {};

// Of all levels that are due when the level is negative.
struct ApiLevelUpReward final : PostRequest<"v1/level-up/{}/reward", RequestLevelUpReward> {
  std::string Path() const override { return Body.Level < 0 ? "v1/level-up/reward" : Endpoint::Path(); }
};

// Asked before anyone is known, and again for the toggles of one user.
struct ApiVersionInfo : GetRequest<"v2/app/version-info?platform={}&version={}", VersionInfoBody> {
  bool NeedAuthHeader() const override { return false; }
};
struct UserTogglesInfo final : ApiVersionInfo {
  bool NeedAuthHeader() const override { return true; }
};

// Whether the backend is there at all.
struct ApiPing final : PostRequest<"ping"> {
  bool NeedAuthHeader() const override { return false; }
};

struct ApiPerformanceSettings final : GetRequest<"v1/performance-settings"> {
  bool NeedAuthHeader() const override { return false; }
};

}  // namespace api
