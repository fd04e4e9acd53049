#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/billboards/BillboardTargets.h"
#include "game/ui/billboards/BillboardView.h"

namespace legacy {

class IProductView;

// Makes billboards of the surfaces that buildings bring along, and tells when they come and go.
class BillboardTargetLogic final : public BaseDisposable {
 public:
  using View = Ref<ui::billboards::BillboardView>;

  struct Ctx {
    Ref<BillboardTargets> Targets;
    std::function<void(const View&)> LoadBillboard, UnloadBillboard;
  };

  explicit BillboardTargetLogic(Ctx ctx);

 private:
  const std::vector<std::string>& SurfacesOf(const IProductView& product) const;
  void OnSpawned(const Ref<IProductView>& product) const;
  void OnDespawned(const Ref<IProductView>& product) const;

  const Ctx _ctx;
};

}  // namespace legacy
