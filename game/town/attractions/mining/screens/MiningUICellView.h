#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/content/TemplatePool.h"
#include "game/town/attractions/mining/screens/MiningRewardCapsuleView.h"
#include "game/town/map/editing/ByTag.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace ui::quor {
class UiButton;
}
namespace town::map {
class DistrictProgressWidget;
}

namespace town::attractions {

// The card of one district: how far it is built, what it gives, and when.
class MiningUICellView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;

  // Without its picture and its rewards, which are added afterwards.
  void Show(const MiningCard& card);
  void SetPreview(Ref<Sprite> picture);
  Ref<MiningRewardCapsuleView> AddCapsule();
  // Counts down to it, and then offers the reward. Without one it tells that the district isn't built far enough.
  void SetRewardTime(std::optional<DateTime> time);
  // Dots cover the button that claims.
  void SetWaiting(bool isWaiting);

  Ref<ui::quor::UiButton> InfoButton, ClaimButton;

 private:
  struct Star {
    // It is lit from the first of these up to the second.
    int MinPercent = 0, MaxPercent = 0;
    Ref<SceneObject> Disabled, Enabled;

    void Fields(engine::Fields& f);
  };

  void SetProgress(int progress);
  void SetTags(const std::vector<std::string>& tags);
  void ReleaseRewards();
  void ShowAction(std::optional<DateTime> rewardTime);

  Ref<Image> _previewImage, _gradientImage;
  std::vector<map::MaterialByTag> _gradientMaterials;
  Ref<Text> _header, _districtText;
  Ref<map::DistrictProgressWidget> _progressBar;
  std::vector<Star> _stars;
  Ref<SceneObject> _inProcessRewardText, _completedRewardText;
  Ref<ScrollRect> _rewardsScrollRect;
  Ref<MiningRewardCapsuleView> _capsuleTemplate;
  Ref<SceneObject> _noBuildsObject, _timerObject, _claimObject, _waiting;
  Ref<Text> _timerTextArea;

  Ref<content::TemplatePool<MiningRewardCapsuleView>> _capsules;
};

}  // namespace town::attractions
