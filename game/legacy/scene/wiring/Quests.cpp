/*
 * Wires the daily missions together: their status, the quests, the popup, the button on the main
 * menu and two events on the track. DailyInfo comes first because the rest is built on it. It
 * needs Products.IsRefreshed and the building delegate, so AddProducts must be done by then. The
 * announcement and the button never call each other, but meet in DailyOpenEventState.
 */
#include "game/legacy/scene/wiring/Quests.h"

#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/FeatureButtonView.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/products/BuildingControllerDelegate.h"
#include "game/legacy/quests/DailyInfo.h"
#include "game/legacy/quests/DailyPopupUI.h"
#include "game/legacy/quests/DailyQuests.h"
#include "game/legacy/quests/TovnikDailyEvents.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

namespace {

// The button comes with the announcement, and newcomers have enough to look at without both.
void AddAnnouncement(RegionMap& map, const Ref<DailyInfo>& info) {
  if (IsFirstSession()) return;
  auto isKnown = [](const std::string& userId) { return !userId.empty(); };
  // The event needs a real user id, so it waits for the first that isn't empty. First keeps a
  // later id from adding a second announcement.
  map.Keep(map.UserId->Where(isKnown).First().Subscribe([&map, info](const std::string& userId) {
    map.Events.Track->AddEvent(map.Add<TovnikDailyOpenEvent>({
                                   .DailyInfo = info,
                                   .IsMainScreenIdle = map.Menus.IsMainScreenIdle,
                                   .UserId = userId,
                                   .DailyOpenEventState = map.Events.DailyOpenEventState,
                               }),
                               3);
  }));
}

// IsAvailable works out its answer each time it is asked, and AvailabilityChanged tells when to
// ask again. It merges both sources because either can change the answer.
void AddButton(RegionMap& map, const Ref<DailyInfo>& info) {
  auto status = info->Status();
  auto announcement = map.Events.DailyOpenEventState;
  TheScreen<MainMenuUI>()
      ->GetElement<FeatureButtonView>(MSElementType::Daily)
      ->Init({
          .IsAvailable =
              [=] {
                // The comparison rests on the order of EventState: Running and whatever comes
                // after it count as announced. Changing that order would change when the button
                // shows.
                return status->Value() != DailyStatus::Unavailable && announcement->Value() >= EventState::Running;
              },
          .AvailabilityChanged = Merge({status->Changes(), announcement->Changes()}),
          .HasNews = info->HasNewMissions(),
      });
}

}  // namespace

void AddDailyQuests(RegionMap& map) {
  auto info = map.Add<DailyInfo>({
      .UserId = map.UserId,
      .AreBuildingsShown = map.Products.IsRefreshed,
      .GetBuildings = Calls(map.Products.Buildings(), &BuildingControllerDelegate::GetProductViews),
      .BuildingPurchased = map.Products.BuildingPurchased,
  });
  auto quests = map.Add<DailyQuests>({.Info = info, .UserId = map.UserId, .RewardClaimed = map.Account.RewardClaimed});
  TheScreen<DailyPopupUI>()->Init({.Info = info, .Quests = quests, .WebViewClosed = map.Menus.WebViewClosed});
  // Only the status counts here, not the announcement. A link can thus lead to the missions while
  // the button is still hidden.
  map.Keep(info->Status()->Subscribe([isAvailable = map.Events.IsDailyAvailable](DailyStatus status) {
    isAvailable->Set(status != DailyStatus::Unavailable);
  }));
  AddButton(map, info);
  AddAnnouncement(map, info);
  // The reward event listens to what the quests report as earned, so it can only be made after
  // them.
  auto reward =
      map.Add<TovnikDailyRewardEvent>({.Earned = quests->Earned(), .IsMainScreenIdle = map.Menus.IsMainScreenIdle});
  map.Events.Track->AddEvent(reward, 1);
}

}  // namespace legacy::wiring
