#pragma once

#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"
#include "game/data/loot/RewardType.h"

namespace engine {
class CanvasGroup;
class Image;
class RawImage;
class Text;
}  // namespace engine
namespace ui::quor {
class UiButton;
}
namespace ui::town {
class UiSwitcher;
}

namespace town {

class CapsuleView;
struct LevelReward;
struct RewardsConfig;

// Analytics know them by name.
enum class UserMenuButton {
  Unknown,
  Feedback,
  Terms,
  PrivacyPolicy,
  NorvaneProject,
  ThirdParty,
  LogOut,
  LegacyTovnik,
  ArchitectSocial,
  PromoCodes,
  MiniGamesReset,
  Suggestion
};
BOOST_DESCRIBE_ENUM(UserMenuButton, Unknown, Feedback, Terms, PrivacyPolicy, NorvaneProject, ThirdParty, LogOut,
                    LegacyTovnik, ArchitectSocial, PromoCodes, MiniGamesReset, Suggestion)

// The level as a large, pale number, which leans another way each time that it is shown.
class LevelTextUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void SetUserLevel(int level);

 private:
  Ref<Text> _levelText;
  // From and to, in degrees.
  std::vector<Vec2> _availableRotation;
  // By the number of digits; the last is for all longer ones.
  std::vector<float> _fontSizes;
};

// Who the player is, what their level brings, the settings, and the menu.
class UserProfileUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetUserInfo(std::string_view name, std::string_view email);
  void SetUserLevel(int level);
  void SetUserLevelProgress(float progress);
  void SetVersion(std::string_view version, std::string_view build);
  void SetRewards(const std::optional<LevelReward>& reward, const RewardsConfig& looks);
  // Points at the claim button, and lets the rest fade.
  void SetHighlightEnabled(bool isEnabled);

  Observable<data::RewardType> RewardClicked() const { return _rewardClicked; }
  const Ref<ui::quor::UiButton>& ButtonOf(UserMenuButton kind) const { return _menu.at(kind); }

  Ref<RawImage> AvatarImage;
  Ref<ui::quor::UiButton> ClaimRewardButton;
  Ref<SceneObject> ClaimRewardLoader;
  Ref<ui::quor::UiButton> SoundButton, VibroButton, TovnikmorphistButton;
  Ref<ui::town::UiSwitcher> SoundsSwitcher, VibroSwitcher;
  // All of the sheet that scrolls.
  Ref<CanvasGroup> Page;

 private:
  CapsuleView& CapsuleAt(size_t index);

  Ref<Text> _userNameText, _userEmailText, _levelText;
  Ref<LevelTextUiView> _levelBackgroundText;
  Ref<Image> _levelProgressFill;

  Ref<SceneObject> _rewardsBlock, _claimRewardBlock, _highlightClaimReward;
  Ref<Text> _rewardHeader;
  Ref<RectTransform> _rewardsContainer;
  Ref<CapsuleView> _capsuleTemplate;
  float _minCapsuleAngle = -7, _maxCapsuleAngle = 7;
  std::vector<Ref<CanvasGroup>> _fadedByHighlight;
  float _fadedAlpha = 0.4f;

  std::map<UserMenuButton, Ref<ui::quor::UiButton>> _menu;
  Ref<Text> _buildText, _copyrightText;

  std::vector<Ref<CapsuleView>> _capsules;
  Subject<data::RewardType> _rewardClicked{this};
};

}  // namespace town
