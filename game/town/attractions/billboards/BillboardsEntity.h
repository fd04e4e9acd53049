#pragma once

#include "engine/tasks/Task.h"
#include "game/data/map/BillboardItems.h"
#include "game/town/attractions/billboards/BillboardsConfig.h"

namespace content {
class KeyedAssetLoader;
}

namespace town::attractions {

// Puts the backend's posters on the billboards of the scene. It looks for new ones at each refresh, and then also tries
// again those whose posters could not be had.
class BillboardsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<BillboardsConfig> Config;
    data::BillboardItems BillboardItems;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Observable<> RefreshBillboards;
  };

  explicit BillboardsEntity(Ctx ctx);

 private:
  using View = Ref<ui::billboards::BillboardView>;

  void RefreshBillboards();
  Task<> Create(data::Billboard billboard, View view);
  // Nothing when one of them fails.
  Task<std::optional<std::vector<Ref<Texture>>>> LoadTextures(data::Billboard billboard);
  void ShowPosters(const data::Billboard& billboard, const View& view, std::vector<Ref<Texture>> textures);

  Ctx _ctx;
  // The instance ids of views that have their posters, or are waiting for them.
  std::unordered_set<int> _served;
};

}  // namespace town::attractions
