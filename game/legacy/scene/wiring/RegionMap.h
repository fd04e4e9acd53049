#pragma once

#include "game/core/entity/Composition.h"
#include "game/legacy/scene/GameSceneEntity.h"
#include "game/legacy/scene/wiring/Account.h"
#include "game/legacy/scene/wiring/Attractions.h"
#include "game/legacy/scene/wiring/Bubbles.h"
#include "game/legacy/scene/wiring/Camera.h"
#include "game/legacy/scene/wiring/Districts.h"
#include "game/legacy/scene/wiring/Events.h"
#include "game/legacy/scene/wiring/Input.h"
#include "game/legacy/scene/wiring/Menus.h"
#include "game/legacy/scene/wiring/Player.h"
#include "game/legacy/scene/wiring/Products.h"
#include "game/legacy/scene/wiring/Regions.h"
#include "game/legacy/scene/wiring/Rewards.h"
#include "game/legacy/scene/wiring/Trader.h"
#include "game/legacy/scene/wiring/Traffic.h"

namespace legacy::wiring {

// The older town as its steps see it: what it was given, and what its features share, by topic. No feature gets to see
// it. It lasts as long as the town.
class RegionMap : public GameSceneEntity::Ctx, public core::Composition<RegionMap> {
 public:
  RegionMap(GameSceneEntity& root, const GameSceneEntity::Ctx& ctx);

  // Of a toggle, as it is now. Those that may change while the town is there are handed on as they are.
  bool IsOn(const std::string& featureName) const { return GetFeatureEnabled(featureName)->Value(); }

  SharedInput Input;
  SharedCamera Camera;
  SharedRegions Regions;
  SharedProducts Products;
  SharedDistricts Districts;
  SharedPlayer Player;
  SharedMenus Menus;
  SharedRewards Rewards;
  SharedEvents Events;
  SharedAccount Account;
  SharedTrader Trader;
  SharedTraffic Traffic;
  SharedBubbles Bubbles;
  SharedAttractions Attractions;
};

}  // namespace legacy::wiring
