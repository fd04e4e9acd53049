#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/shop/filters/MetaFilterSort.h"

namespace analytics {
class IReportAnalytics;
}

namespace town::shop {

// Reports each change of the shop's filters and order.
class ShopFilterAnalytics final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<analytics::IReportAnalytics> LegacyAnalytics;
    Ref<ReadOnlyProperty<MetaFilterSort>> FilterSorting;
  };

  explicit ShopFilterAnalytics(Ctx ctx);

 private:
  void OnFiltersChanged(MetaFilterSort filterSort);

  Ctx _ctx;
};

}  // namespace town::shop
