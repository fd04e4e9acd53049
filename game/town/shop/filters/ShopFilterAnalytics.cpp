/*
 * Listens to the chosen filters and order, and sends a clear event when both are empty or else an
 * apply event with the whole choice.
 */
#include "game/town/shop/filters/ShopFilterAnalytics.h"

#include "game/analytics/named/Extensions.h"

namespace town::shop {

using analytics::AnalyticsEvents;

ShopFilterAnalytics::ShopFilterAnalytics(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.FilterSorting->Changes().Subscribe([this](MetaFilterSort chosen) { OnFiltersChanged(chosen); }));
}

void ShopFilterAnalytics::OnFiltersChanged(MetaFilterSort filterSort) {
  if (filterSort == MetaFilterSort())
    return SendBasicAnalyticsEvent(*_ctx.LegacyAnalytics, AnalyticsEvents::shop_filter_clear);

  Json filters;
  // Filters that are off are sent too, as false: Decor | Vehicle is 65, so 65 & 64 gives true for
  // Vehicle and 65 & 2 false for Park.
  for (auto& filter : EnumMembers<MetaFilter>())
    filters[filter.Name] = (int64_t(filterSort.Filter) & filter.Value) != 0;
  Send(*_ctx.LegacyAnalytics, AnalyticsEvents::shop_filter_apply,
       {{"filters", filters}, {"options", filterSort.Sort ? NameOf(*filterSort.Sort) : "None"}});
}

}  // namespace town::shop
