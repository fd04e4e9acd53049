#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/api/partners/ServicesData.h"
#include "game/legacy/config/urls/TovnikUrlsEntity.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace api {
struct UserMenuData;
}
namespace engine {
class ListScroller;
class Text;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace legacy {

class CollectionsBlock;
class LevelsBlock;
class ServiceCell;
class StatsBlock;
class SubscriptionField;
class UserBlock;

// The player's own page: their levels with the rewards, what they have, the settings, and the ways out.
class UserPopupUI final : public ui::zorvik::ZorvikLoadableUI {
 public:
  static constexpr std::string_view Template = "legacy/account/UserMenu";
  // In whose colours the player's levels are.
  static constexpr auto LookCategory = "GLINTRA";

  struct Ctx {
    Ref<Command<>> AllUserRewardsClaimed;
    // What the player was granted here.
    Ref<Command<api::RewardData>> OnClaimReward;
    Ref<ReadOnlyProperty<bool>> PromoCodesFeatureEnabled, UserCollectionsFeatureEnabled;
    std::function<void()> LogOut;
  };

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;

  using UIElement::Init;
  void Init(Ctx ctx);

  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

 private:
  static constexpr std::pair<const char*, std::string TovnikUrlsConfig::*> Pages[] = {
      {"FeedbackButton", &TovnikUrlsConfig::FeedbackUrl},
      {"TermsButton", &TovnikUrlsConfig::TermsUrl},
      {"QuorProjectButton", &TovnikUrlsConfig::QuorProjectUrl},
      {"PrivacyPolicyButton", &TovnikUrlsConfig::PrivacyPolicyUrl},
      {"ThirdPartyButton", &TovnikUrlsConfig::ThirdPartyUrl},
  };

  void SetData(const api::UserMenuData& menu);
  void SetServices(std::vector<api::LandingsData> services);
  void ShowPromoCodes();

  void ClaimReward(int level);
  Task<> OnRewardGranted(int level, std::optional<api::ProgressData> reward);
  void OpenPromoCodes();
  void Logout();

  Ref<UserBlock> _userBlock;
  Ref<LevelsBlock> _levelsBlock;
  Ref<SubscriptionField> _subscription;
  Ref<StatsBlock> _statsBlock;
  Ref<CollectionsBlock> _collections;
  Ref<Text> _serviceAmount;
  Ref<ListScroller> _servicesList;
  Ref<ServiceCell> _serviceCell;
  float _serviceCellSize = 280;
  Ref<ui::quor::UiButton> _serviceLandingButton, _promoCodesButton, _logoutButton;
  // In the order of `Pages`.
  std::array<Ref<ui::quor::UiButton>, std::size(Pages)> _pageButtons;

  Ctx _ctx;
  bool _hasGlintra = false;
  std::vector<api::LandingsData> _services;
  // The level whose reward is on its way, or waits until the player can see it.
  std::optional<int> _claimedLevel;
};

}  // namespace legacy
