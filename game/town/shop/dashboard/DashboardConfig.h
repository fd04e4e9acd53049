#pragma once

#include "engine/data/Fields.h"
#include "game/town/shop/ShopEvents.h"

namespace town::shop {

class BaseSectionUiView;
class NoticeUiView;
class ShelfUiView;

// How one category shows on the dashboard.
struct SectionConfig {
  Ref<BaseSectionUiView> Template;
  // What the button after its last card is reported as.
  ShopButtonAnalyticsId MoreButtonId = ShopButtonAnalyticsId::ShopCategoryMore;
  bool OpensWhenEmpty = true;

  void Fields(engine::Fields& f);
};

struct DashboardConfig final : Object {
  Ref<ShelfUiView> ScrollUiView;
  std::map<ShopCategory, SectionConfig> Sections;
  Ref<NoticeUiView> EmptyNotice, FailedNotice;

  void Fields(engine::Fields& f);
};

}  // namespace town::shop
