#pragma once

#include "game/town/shop/ShopScreenCtx.h"
#include "game/town/shop/dashboard/DashboardConfig.h"

namespace engine {
class ListCellView;
}

namespace town::shop {

class DashboardLogic;
struct CategoryPreview;

// The first screen of the shop: a section with a few cards for each category.
class DashboardEntity final : public RoutedSheet {
 public:
  struct Ctx {
    ShopScreenCtx Shop;
    Ref<DashboardConfig> Config;
  };

  explicit DashboardEntity(Ctx ctx);

  void Enable() override;
  void Disable() override;
  void PlayShow(Callback onComplete) override;

 private:
  void OnPreviewsChanged();
  void Reload();
  void SetupCell(const Ref<ListCellView>& cell);
  void SetupSection(BaseSectionUiView& section, const CategoryPreview& preview);
  void SetupButtons(BaseSectionUiView& section, const CategoryPreview& preview);
  void ReportShown(const CategoryPreview& preview) const;

  Ctx _ctx;
  Ref<ShelfUiView> _view;
  Ref<Property<bool>> _isActive = AddTo(this, New<Property<bool>>(false));
  Ref<DashboardLogic> _data;
  // Whether the list shows older previews than there are.
  bool _isStale = true;
  // Serves every card, and keeps the room for its texts.
  ShopCardCtx _card;
};

}  // namespace town::shop
