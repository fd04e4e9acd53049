/*
 * Binds the player's data to their routes: the main screen, the user with resources and action
 * points, the menu, level progress, promocodes and daily information. The plain reads are aliases,
 * as route and answer type say all there is to them. The level-up reward has a type of its own
 * because the level becomes part of its path.
 */
#pragma once

#include "game/data/loot/DeliveredLoot.h"
#include "game/data/player/GlintraDailyInfo.h"
#include "game/data/player/MainScreen.h"
#include "game/data/player/User.h"
#include "game/data/player/UserGlintraInfo.h"
#include "game/data/player/UserMenu.h"
#include "game/data/player/UserPromocode.h"
#include "game/network/requests/BaseRequest.h"

namespace network {

using MainScreenRequest = BaseGetRequest<"v1", "main-screen", Ref<data::MainScreen>>;
using UserRequest = BaseGetRequest<"v1", "user", data::User>;
using UserResourcesRequest = BaseGetRequest<"v1", "user/resources", data::Resources>;
using UserActionPointsRequest = BaseGetRequest<"v1", "user/action-points", data::ActionPoints>;
using UserGlintraInfoRequest = BaseGetRequest<"v1", "user/glintra-info", data::UserGlintraInfo>;
using UserMenuRequest = BaseGetRequest<"v1", "user/menu", data::UserMenu>;
using LevelUpInfoRequest = BaseGetRequest<"v2", "level-up/info", data::LevelWithProgress>;
using PromocodesRequest = BaseGetRequest<"v1", "promocodes", data::UserPromocode>;
using DailyInfoRequest = BaseGetRequest<"v1", "glintra-daily/status", data::GlintraDailyInfo>;

struct LevelUpRewardRequest : BasePostRequest<"v1", "level-up", data::CompositeDeliveredLoot> {
  using BasePostRequest::BasePostRequest;
  // Level 5 gives the sub-path `5/reward`; the body has nothing to add.
  auto PostAsync(int level) const { return BasePostRequest::PostAsync({}, SubPath("{}/reward", level)); }
};

}  // namespace network
