#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/map/BillboardItems.h"
#include "game/ui/billboards/PosterChangeLogic.h"

namespace legacy {

// Shows posters on the billboards of the scene. Of several with the same id, only one has them.
class BillboardsEntity final : public BaseDisposable {
 public:
  using View = Ref<ui::billboards::BillboardView>;

  struct Ctx {
    std::vector<data::Billboard> Config;
    std::function<Task<Ref<Texture>>(const std::string& key)> GetTextureAsync;
  };

  explicit BillboardsEntity(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Those that can't be seen yet, too.
  Task<> LoadAllBillboards();
  // Fails when a poster can't be had.
  Task<> LoadBillboard(View view, data::Billboard meta);
  // The same, if it is one that is told of.
  Task<> LoadBillboard(View view);
  // Its last poster stays. Another one with the same id isn't meant.
  void UnloadBillboard(const View& view);

 private:
  struct ActiveBillboard {
    BillboardsEntity::View View;
    Ref<ui::billboards::PosterChangeLogic> Posters;
  };

  void OnDispose() override;

  Task<> FindAndLoadBillboard(data::Billboard meta);

  const Ctx _ctx;
  // By their ids.
  tsl::ordered_map<std::string, ActiveBillboard> _active;
};

}  // namespace legacy
