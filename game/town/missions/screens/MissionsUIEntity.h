#pragma once

#include "game/town/missions/daily/DailyRewardsLogic.h"
#include "game/town/missions/logic/MissionsAnalytics.h"
#include "game/town/missions/screens/MissionsUIView.h"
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
  struct Cell {
    Ref<ListCellView> Template;
    // Among the sections or the faces, as the template needs.
    int Index = 0;
  };

  // Keeps the place to which the list is scrolled.
  void UpdateScroller();
  void UpdateAvailableCells();
  void Setup(const Ref<ListCellView>& view);

  Ctx _ctx;
  Ref<MissionsUIView> _view;
  std::vector<MissionSection> _sections;
  std::vector<MissionFace> _faces;
  std::vector<Cell> _cells;
};

}  // namespace town::missions
