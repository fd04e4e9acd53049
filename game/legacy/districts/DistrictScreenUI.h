#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/api/rewards/RewardPieces.h"
#include "game/legacy/regions/RegionsConstants.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace engine {
class ListScroller;
}
namespace ui::quor {
class IndexerView;
}
namespace ui::zorvik {
class ScreenContainer;
class ZorvikSnap;
}  // namespace ui::zorvik

namespace legacy {

class DistrictCardView;
class DistrictMining;

// The sheet with a card for each open region, side by side. There the player claims what a region has earned.
class DistrictScreenUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/districts/Districts";

  struct Ctx {
    Ref<DistrictMining> Mining;
    Ref<ReadOnlyProperty<RegionsConstants::RegionList>> OpenedRegions;
    // What brings the counter of a reward up to date. Nothing for one without a counter.
    std::function<std::function<void()>(api::RewardType, int count)> GetCounterRefreshAction;
  };

  void Fields(engine::Fields& f) override;

  using UIElement::Init;
  void Init(Ctx ctx);

  // The region whose card is in the middle when it next opens.
  void OpenOn(std::string regionId) { _openOn = std::move(regionId); }
  // Draws the eye to the buttons that claim, until the player is back in the town.
  void SetClaimHighlight(bool isOn);

  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

 private:
  void AddDots();
  std::vector<std::string> FindRegions() const;
  int IndexOf(const std::string& regionId) const;
  // With this card in the middle.
  void Reload(const std::string& regionId);
  void Update();
  void SetupCard(const Ref<DistrictCardView>& card);
  void ShowRegion(DistrictCardView& card);
  void OnViewed(int index);

  Task<> Leave();
  Task<> Claim(std::string regionId);
  // Glides on to the first region that still has a reward, and keeps touches away meanwhile.
  Task<> GoOn();

  Ref<ListScroller> _list;
  Ref<DistrictCardView> _card;
  Ref<ui::zorvik::ZorvikSnap> _snap;
  Ref<RectTransform> _dotsRow;
  Ref<ui::quor::IndexerView> _dot;

  Ctx _ctx;
  Ref<ui::zorvik::ScreenContainer> _container;
  std::vector<std::string> _regions;
  Ref<Property<int>> _cardsCount = AddTo(this, New<Property<int>>());
  std::string _openOn, _viewed;
  // The region whose reward is on its way, if any.
  std::string _claimed;
  bool _hasClaimed = false, _isClaimLit = false;
};

}  // namespace legacy
