#pragma once

#include "game/town/missions/details/MasterScrollEntity.h"
#include "game/town/missions/logic/MissionsAnalytics.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace town::missions {

// What the cards' screen opens with.
struct ShowMissionsDetailsEvent {
  int64_t MissionId = 0;
  // Whether the other missions lie beside it.
  bool ShowsAll = false;
  bool ShowCompleteAnimation = false;
  // Without one, it can't be swiped away either.
  bool ShowBackButton = true;
};

// The screen on which the player pages through the cards of missions. It is filled each time that it is shown.
class MissionsDetailsUIEntity final : public RoutedSheet {
 public:
  struct Ctx {
    RoutedSheet::Sheet Sheet;
    Ref<MissionsLogic> Missions;
    Ref<MissionsAnalytics> Analytics;
    CardsDisplayLogic::Services Cards;
    Observable<bool> ApplicationFocusChanged;
  };

  explicit MissionsDetailsUIEntity(Ctx ctx);

  // For the next time that it is shown; at once if it is there.
  void SetShowing(const ShowMissionsDetailsEvent& showing);
  int64_t TargetMissionId() const { return _showing.MissionId; }
  // Whether nothing was left to do or to claim on any card when it was shown.
  bool IsOver() const { return _isOver; }

  void Enable() override;
  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;

 private:
  void UpdateData();
  void OnTargetMissionChanged(int64_t id);

  Ctx _ctx;
  Ref<MissionsDetailsUIView> _view;
  Ref<MasterScrollEntity> _masterScroll;
  ShowMissionsDetailsEvent _showing;
  bool _isOver = false;
};

}  // namespace town::missions
