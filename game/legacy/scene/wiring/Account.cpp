/*
 * Connects promo codes to the main menu's button, their popup and the player's page. All of them
 * work with the same toggle, and rewards from either place go out through the shared
 * `RewardClaimed`.
 */
#include "game/legacy/scene/wiring/Account.h"

#include "game/legacy/account/PromoCodesPopupUI.h"
#include "game/legacy/account/UserPopupUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/FeatureButtonView.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

void AddAccount(RegionMap& map) {
  auto isEnabled = map.GetFeatureEnabled("toggle-promocodes");
  auto subscription = map.Player.HasGlintraSubscription;
  // The logic gets the toggle's value as it is now, while the button and the player's page get the
  // property and can follow it.
  auto promoCodes = map.Add<PromoCodesLogic>({
      .UserId = map.UserId,
      .OnClaimReward = map.Account.RewardClaimed,
      .FeatureEnabled = isEnabled->Value(),
  });
  auto active = promoCodes->ActivePromoCodes();
  TheScreen<PromoCodesPopupUI>()->Init(promoCodes);
  // All three conditions must hold: a subscriber with 0 active codes sees no button. Each has its
  // changes merged in, or the button would miss one.
  TheScreen<MainMenuUI>()
      ->GetElement<FeatureButtonView>(MSElementType::PromoCodes)
      ->Init({
          .IsAvailable = [=] { return isEnabled->Value() && subscription->Value() && active->Value() > 0; },
          .AvailabilityChanged = Merge({isEnabled->Changes(), subscription->Changes(), active->Changes()}),
          .HasNews = promoCodes->HasNewPromoCodes(),
      });

  TheScreen<UserPopupUI>()->Init({
      .AllUserRewardsClaimed = map.Player.AllUserRewardsClaimed,
      .OnClaimReward = map.Account.RewardClaimed,
      .PromoCodesFeatureEnabled = isEnabled,
      .UserCollectionsFeatureEnabled = map.GetFeatureEnabled("toggle-user-collections"),
      .LogOut = map.LogOut,
  });
}

}  // namespace legacy::wiring
