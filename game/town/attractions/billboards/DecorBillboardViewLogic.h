#pragma once

#include "game/town/attractions/billboards/BillboardsConfig.h"
#include "game/town/map/decors/units/DecorViewEvent.h"

namespace town::attractions {

// Makes billboards of the surfaces that the settings name, on each decor as it appears.
class DecorBillboardViewLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<BillboardsConfig> Config;
    Observable<map::DecorViewEvent> DecorViewCreated;
  };

  explicit DecorBillboardViewLogic(Ctx ctx);

 private:
  void TryCreateDecorBillboards(const map::DecorViewEvent& decor);

  Ctx _ctx;
};

}  // namespace town::attractions
