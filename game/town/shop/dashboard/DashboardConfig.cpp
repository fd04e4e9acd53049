/*
 * Binds the dashboard's settings by name: its scroll view, its notices, and for each category the
 * section template and how its buttons behave.
 */
#include "game/town/shop/dashboard/DashboardConfig.h"

#include "game/town/shop/dashboard/SectionUiViews.h"
#include "game/town/shop/shelf/NoticeUiView.h"
#include "game/town/shop/shelf/ShelfUiView.h"

namespace town::shop {

RECORD(DashboardConfig)

void SectionConfig::Fields(engine::Fields& f) {
  f("Template", Template);
  f("MoreButtonId", MoreButtonId);
  f("OpensWhenEmpty", OpensWhenEmpty);
}

void DashboardConfig::Fields(engine::Fields& f) {
  f("ScrollUiView", ScrollUiView);
  f("Sections", Sections);
  f("EmptyNotice", EmptyNotice);
  f("FailedNotice", FailedNotice);
}

}  // namespace town::shop
