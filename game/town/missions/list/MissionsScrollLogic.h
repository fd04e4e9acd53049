#pragma once

#include "game/town/missions/daily/DailyRewardsLogic.h"
#include "game/town/missions/list/MissionsUIView.h"
#include "game/town/missions/logic/MissionsLogic.h"
#include "game/town/missions/parts/ImageView.h"

namespace town::missions {

// Makes the rows of the list, and fills each when it comes into sight.
class MissionsScrollLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<MissionsUIView> View;
    Ref<MissionsLogic> Missions;
    Ref<DailyRewardsLogic> Daily;
    PictureLoader LoadPicture;
    std::function<void(int64_t)> OpenMissionsDetails;
  };

  explicit MissionsScrollLogic(Ctx ctx);

  // Keeps the place to which the list is scrolled.
  void UpdateScroller();

 private:
  struct HeaderCellCtx {};
  struct DailyCellCtx {};
  struct EmptyCellCtx {};
  struct MissionGroupCtx {
    std::string GroupName;
    int GroupCount = 0, GroupIndex = 0;
  };
  using MissionCellCtx = MissionFace;
  using CellCtx = std::variant<HeaderCellCtx, DailyCellCtx, EmptyCellCtx, MissionGroupCtx, MissionCellCtx>;

  float Width() const;
  void UpdateAvailableCells();
  Ref<ListCellView> TemplateOf(const CellCtx& cell) const;
  float GetCellViewSize(const CellCtx& cell) const;
  void Setup(const Ref<ListCellView>& view);

  Ctx _ctx;
  std::vector<CellCtx> _availableCells;
  // For which the rows were measured.
  float _width = 0;
};

}  // namespace town::missions
