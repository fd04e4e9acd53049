#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/math/Color.h"
#include "game/legacy/districts/DistrictMiningStats.h"

namespace engine {
class Graphic;
class Text;
}  // namespace engine
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// The card of one region: how far it has come, by what, and what it gives today.
class DistrictCardView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;

  void Show(const DistrictMiningStats& stats);
  // Only where the region's reward was claimed.
  void SetTimeToNextLoot(TimeSpan time);
  // Dots cover the button that claims.
  void SetWaiting(bool isWaiting);
  void SetClaimHighlight(bool isOn);

  const Ref<ui::zorvik::UIButton>& InfoButton() const { return _infoButton; }
  const Ref<ui::zorvik::UIButton>& ClaimButton() const { return _claimButton; }

 private:
  // The mark on the bar at which a reward begins.
  struct Tier {
    void Fields(engine::Fields& f);

    Ref<RectTransform> Place;
    Ref<SceneObject> Lit;
  };

  struct Stat {
    void Fields(engine::Fields& f);

    Ref<Text> Count;
    Ref<Graphic> Picture;
  };

  // What a region gives. The first tier has no pictures of its own, and all others have one each.
  struct Rewards {
    void Fields(engine::Fields& f);

    // Empty for all regions without rewards of their own.
    std::string RegionId;
    Ref<SceneObject> Object;
    std::vector<Ref<SceneObject>> Tiers;
  };

  void ShowProgress(const DistrictMiningStats& stats);
  void ShowRewards(const std::string& regionId, int tier);
  void ShowCount(const Stat& view, const DistrictStat& stat) const;
  void ShowClaim(const DistrictMiningStats& stats);

  // One for each region, by its id.
  Ref<Transform> _minimaps;
  Ref<Text> _title;
  Ref<ui::zorvik::UIButton> _infoButton, _claimButton;
  // Of the bar, side by side.
  std::vector<Ref<RectTransform>> _parts;
  std::vector<Tier> _tiers;
  // How large the marks are, and the last one that was reached.
  float _lowerScale = 0.8f, _upperScale = 1.3f;
  Stat _tovnik, _service, _exclusive;
  Ref<SceneObject> _subscribed, _notSubscribed;
  Color _activeColor, _inactiveColor;
  std::vector<Rewards> _rewards;
  // On the button, one for each tier.
  std::vector<Ref<SceneObject>> _claimStars;
  Ref<SceneObject> _unavailable, _waiting;
  Ref<Text> _unavailableText;
  bool _isClaimed = false;
};

}  // namespace legacy
