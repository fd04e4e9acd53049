#pragma once

#include "game/town/shop/ShopScreenCtx.h"

namespace data {
struct ShopDashboardResponseData;
}

namespace town::shop {

struct CategoryPreview {
  ShopCategory Category = ShopCategory::None;
  std::vector<CardData> Cards;
};

// Fetches the first few cards of each category: at once, and again when the dashboard is shown after they have become
// outdated. A fetch that fails leaves what there was.
class DashboardLogic final : public BaseDisposable {
 public:
  struct Ctx {
    ShopScreenCtx Shop;
    Ref<ReadOnlyProperty<bool>> IsScrollVisible;
    // It is raised while a fetch is under way.
    Ref<Property<int>> RefreshCounter;
    std::function<void()> Changed;
  };

  explicit DashboardLogic(Ctx ctx);

  // In the backend's order. Until its first answer, all categories have blank cards.
  const std::vector<CategoryPreview>& Previews() const { return _previews; }
  // Whether there has been no answer yet, and none is on its way.
  bool HasFailed() const { return !_hasAnswer && _ctx.RefreshCounter->Value() == 0; }

  // Does nothing when they are up to date.
  Task<> Refresh();

 private:
  void Take(const data::ShopDashboardResponseData& answer);
  void Publish();

  Ctx _ctx;
  std::vector<CategoryPreview> _previews;
  bool _isDirty = true;
  bool _hasAnswer = false;
};

}  // namespace town::shop
