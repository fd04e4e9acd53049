/*
 * Fills the profile sheet with values handed in by its owner and passes taps on reward capsules
 * back as a stream. The fields are bound by name from the template, and the setters then write
 * straight into the bound texts, images and objects, so they need a bound view. Capsules are
 * created when first needed and kept for later rewards.
 */
#include "game/town/profile/UserProfileUiView.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/frame/Calendar.h"
#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/content/TemplateContent.h"
#include "game/core/localization/Localize.h"
#include "game/town/profile/UserLevelLogic.h"
#include "game/town/rewards/CapsuleView.h"

namespace town {

COMPONENT(LevelTextUiView)
COMPONENT(UserProfileUiView)

void LevelTextUiView::Fields(engine::Fields& f) {
  f("LevelText", _levelText);
  f("AvailableRotation", _availableRotation);
  f("FontSizes", _fontSizes);
}

// Picks an angle evenly over all ranges together, so a wide range is hit more often than a narrow
// one. With ranges -20 to -10 and 10 to 20 the length is 20. A draw of 13 gives -7 in the first,
// which is past its end, so its 10 is taken off and the second gives 10 + 3 = 13 degrees.
void LevelTextUiView::OnEnable() {
  float length = 0;
  for (Vec2 range : _availableRotation) length += range.y - range.x;
  float left = The<Random>().Float(0, length);
  for (Vec2 range : _availableRotation) {
    if (range.x + left < range.y) return _levelText->GetTransform().SetLocalAngles({0, 0, range.x + left});
    left -= range.y - range.x;
  }
}

void LevelTextUiView::SetUserLevel(int level) {
  auto digits = std::to_string(level);
  _levelText->SetText(digits);
  // With two sizes, level 7 takes index 0, while 42 and 123 both take index 1. At least one size
  // is needed: with none, the index wraps around and at() throws.
  _levelText->SetSize(_fontSizes.at(std::min(digits.size(), _fontSizes.size()) - 1));
}

void UserProfileUiView::Fields(engine::Fields& f) {
  f("AvatarImage", AvatarImage);
  f("UserNameText", _userNameText);
  f("UserEmailText", _userEmailText);
  f("LevelText", _levelText);
  f("LevelBackgroundText", _levelBackgroundText);
  f("LevelProgressFill", _levelProgressFill);
  f("RewardsBlock", _rewardsBlock);
  f("RewardHeader", _rewardHeader);
  f("RewardsContainer", _rewardsContainer);
  f("CapsuleTemplate", _capsuleTemplate);
  f("MinCapsuleAngle", _minCapsuleAngle);
  f("MaxCapsuleAngle", _maxCapsuleAngle);
  f("ClaimRewardBlock", _claimRewardBlock);
  f("ClaimRewardButton", ClaimRewardButton);
  f("ClaimRewardLoader", ClaimRewardLoader);
  f("HighlightClaimReward", _highlightClaimReward);
  f("FadedByHighlight", _fadedByHighlight);
  f("FadedAlpha", _fadedAlpha);
  f("SoundButton", SoundButton);
  f("SoundsSwitcher", SoundsSwitcher);
  f("VibroButton", VibroButton);
  f("VibroSwitcher", VibroSwitcher);
  f("TovnikmorphistButton", TovnikmorphistButton);
  f("Menu", _menu);
  f("BuildText", _buildText);
  f("CopyrightText", _copyrightText);
  f("Page", Page);
}

void UserProfileUiView::SetUserInfo(std::string_view name, std::string_view email) {
  _userNameText->SetText(name);
  _userEmailText->SetText(email);
}

void UserProfileUiView::SetUserLevel(int level) {
  _levelBackgroundText->SetUserLevel(level);
  _levelText->SetText(Localize("{@ui_usermenu_level}").With(level));
}

void UserProfileUiView::SetUserLevelProgress(float progress) { _levelProgressFill->SetFillAmount(progress); }

void UserProfileUiView::SetVersion(std::string_view version, std::string_view build) {
  // The year comes from the player's local date, so it can change at another moment than in UTC.
  std::chrono::year_month_day today(floor<std::chrono::days>(The<Calendar>().LocalNow()));
  // The translated text has to keep #VERSION and #BUILD as they are, or the numbers don't appear.
  _buildText->SetText(boost::replace_all_copy(
      boost::replace_all_copy(Localize("{@ui_usermenu_version}").ToString(), "#VERSION", version), "#BUILD", build));
  _copyrightText->SetText(boost::replace_all_copy(Localize("{@ui_usermenu_copyright}").ToString(), "#YEAR",
                                                  std::to_string(int(today.year()))));
}

void UserProfileUiView::SetRewards(const std::optional<LevelReward>& reward, const RewardsConfig& looks) {
  _rewardsBlock->SetActive(reward.has_value());
  _claimRewardBlock->SetActive(reward && reward->CanClaim);
  // Without a reward the old header and capsules stay as they were, hidden along with their block.
  if (!reward) return;

  Localize header(reward->CanClaim ? "{@ui_user_menu_your_reward}" : "{@ui_user_menu_next_reward}");
  _rewardHeader->SetText(header.With(reward->Level));
  size_t shown = 0;
  for (auto [type, count] : reward->Rewards) {
    auto& capsule = CapsuleAt(shown++);
    capsule.SetReward(looks.GetRewardLook(type));
    capsule.SetCount(count);
    // Claimable capsules get a new random tilt at each call, while those of a coming level stand
    // straight.
    capsule.GetRect().SetLocalAngles(
        {0, 0, reward->CanClaim ? The<Random>().Float(_minCapsuleAngle, _maxCapsuleAngle) : 0});
  }
  // After two rewards and then one, the second capsule is only switched off and waits for reuse.
  for (size_t i = 0; i < _capsules.size(); ++i) _capsules[i]->Owner().SetActive(i < shown);
}

void UserProfileUiView::SetHighlightEnabled(bool isEnabled) {
  _highlightClaimReward->SetActive(isEnabled);
  // Switching the highlight off sets full opacity, whatever alpha a group had before.
  for (auto& group : _fadedByHighlight) group->Alpha = isEnabled ? _fadedAlpha : 1;
}

// Grows the list by at most one, so indexes must be asked for in order from 0. A larger gap makes
// at() throw.
CapsuleView& UserProfileUiView::CapsuleAt(size_t index) {
  if (index == _capsules.size()) {
    auto capsule = _capsules.emplace_back(Instantiate(_capsuleTemplate, _rewardsContainer.Get()));
    // Subscribed once, at creation, so reuse doesn't double the taps. The type is read at the tap,
    // as a reused capsule may carry another reward by then.
    AddTo(this, capsule->Clicked().Subscribe([this, capsule] { _rewardClicked.OnNext(capsule->Type()); }));
  }
  return *_capsules.at(index);
}

}  // namespace town
