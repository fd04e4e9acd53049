/*
 * Declares the list screen, a routed sheet that owns the scroller's logic and hands it the
 * missions, the daily rewards, the picture loader and the callback that opens a mission's details.
 */
#pragma once

#include "game/town/missions/daily/DailyRewardsLogic.h"
#include "game/town/missions/list/MissionsScrollLogic.h"
#include "game/town/missions/logic/MissionsAnalytics.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace town::missions {

// The screen with the everyday rewards and all missions, by section.
class MissionsUIEntity final : public RoutedSheet {
 public:
  struct Ctx {
    RoutedSheet::Sheet Sheet;
    Ref<MissionsLogic> Missions;
    Ref<DailyRewardsLogic> Daily;
    Ref<MissionsAnalytics> Analytics;
    PictureLoader LoadPicture;
    std::function<void(int64_t)> OpenMissionsDetails;
  };

  explicit MissionsUIEntity(Ctx ctx);

  void Enable() override;
  void Disable() override;
  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;

 private:
  // Does nothing while the screen is disabled; `Enable` makes up for it.
  void UpdateScroller();

  Ctx _ctx;
  Ref<MissionsScrollLogic> _scroll;
};

}  // namespace town::missions
