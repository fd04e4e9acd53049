#pragma once

#include "game/town/map/tiles/display/TilesDisplayLogic.h"
#include "game/town/map/tiles/model/ITileResolver.h"
#include "game/town/map/tiles/model/TilesCollectionLogic.h"
#include "game/town/population/navigation/INavSurfaceView.h"

namespace town::map {

// Puts an unseen surface on each walkable tile, for the people's ways to be made from.
class NavigationResolver final : public Object, public ITileResolver {
 public:
  struct Ctx {
    Ref<TileMaps> Maps;
    Ref<TilesCollectionLogic> TilesCollection;
    TilesDisplayLogic::Ctx Display;
  };

  explicit NavigationResolver(Ctx ctx) : _ctx(std::move(ctx)), _display(_ctx.Display) {}

  // They stay until the next layout, also while the tiles are cleared.
  const std::vector<Ref<population::INavSurfaceView>>& NavSurfaces() const { return _navSurfaces; }

  void Resolve(float districtCompletion) override;

 private:
  Ctx _ctx;
  TilesDisplayLogic _display;
  std::vector<Ref<population::INavSurfaceView>> _navSurfaces;
};

}  // namespace town::map
