/*
 * Copies the given context into the map and hands the same root to the composition and to each
 * topic, so that all hang on one entity.
 */
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

RegionMap::RegionMap(GameSceneEntity& root, const GameSceneEntity::Ctx& ctx)
    : Ctx(ctx),
      Composition(root),
      Input{root},
      Camera{root},
      Regions{root},
      Products{root},
      Districts{root},
      Player{root},
      Menus{root},
      Rewards{root},
      Events{root},
      Account{root},
      Trader{root},
      Traffic{root},
      Bubbles{root},
      Attractions{root} {}

}  // namespace legacy::wiring
