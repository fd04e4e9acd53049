#pragma once

#include "game/town/attractions/mining/screens/MiningUICellView.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace content {
class KeyedAssetLoader;
}
namespace ui::quor {
class ScrollSnapView;
}
namespace town {
struct RewardsConfig;
}

namespace town::attractions {

// The sheet with the districts' cards side by side.
class MiningUIScrollView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ListScroller> MiningScroller;
  Ref<ui::quor::ScrollSnapView> Snap;
};

// Fills those cards as they come into sight. While they are seen, only their countdowns change.
class MiningUIEntity final : public RoutedSheet {
 public:
  struct Ctx {
    RoutedSheet::Sheet Sheet;
    Ref<MiningUICellView> CellTemplate;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<town::RewardsConfig> RewardsConfig;
    std::function<MiningCard(int64_t districtId)> GetCard;
    std::function<Task<>(int64_t districtId)> Claim;
    std::function<void()> ShowInfo;
    std::function<void(data::RewardType, int)> ShowRewardInfo;
  };

  explicit MiningUIEntity(Ctx ctx);

  // For the next opening. With a district that isn't among them, it opens on the first.
  void SetDistricts(std::vector<int64_t> districts, int64_t openOn);
  // Fills the district's card anew, if it is there.
  void Refresh(int64_t districtId);

  void Enable() override;

 private:
  void FitMargins();
  void SetupCell(const Ref<MiningUICellView>& cell);
  void Fill(MiningUICellView& cell, const MiningCard& card);
  void AddCapsule(MiningUICellView& cell, const MiningCapsule& capsule);
  Task<> Claim(int64_t districtId, Ref<MiningUICellView> cell);
  Task<> SetupPreview(std::string assetKey, Ref<MiningUICellView> cell);

  Ctx _ctx;
  Ref<MiningUIScrollView> _view = RootView<MiningUIScrollView>();
  std::vector<int64_t> _districts;
  int _openOn = 0;
};

}  // namespace town::attractions
