#pragma once

#include "game/town/missions/logic/MissionSections.h"
#include "game/town/missions/logic/MissionsAnalytics.h"
#include "game/town/missions/screens/CardCellView.h"
#include "game/town/ui/widgets/RoutedSheet.h"
#include "game/ui/quor/scroll/MasterScrollBase.h"

namespace town::missions {

class MissionsDetailsUIView;

// The screen on which the player pages through the cards of missions. It is filled each time that it is shown.
class MissionsDetailsUIEntity final : public RoutedSheet {
 public:
  struct Ctx {
    RoutedSheet::Sheet Sheet;
    Ref<MissionsLogic> Missions;
    Ref<MissionsAnalytics> Analytics;
    PictureLoader LoadPicture;
    CardCellView::Listeners Listeners;
    Ref<ReadOnlyProperty<bool>> IsAwaitClaimReward;
    Observable<bool> ApplicationFocusChanged;
  };

  // What the screen opens with.
  struct Showing {
    int64_t MissionId = 0;
    // Whether the other missions lie beside it.
    bool ShowsAll = false;
    bool ShowCompleteAnimation = false;
    // Without one, it can't be swiped away either.
    bool ShowBackButton = true;
  };

  explicit MissionsDetailsUIEntity(Ctx ctx);

  // For the next time that it is shown; at once if it is there.
  void SetShowing(const Showing& showing);
  int64_t TargetMissionId() const { return _showing.MissionId; }
  bool IsShown() const { return _isShown; }

  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;

 private:
  void ConnectLists();
  void UpdateData();
  void SetData();
  void Fit();
  void Setup(const Ref<ListCellView>& cell);
  void OnSnapped(int cell);
  void ShowLoading();

  Ctx _ctx;
  Ref<MissionsDetailsUIView> _view;
  Showing _showing;
  Ref<ui::quor::MasterScrollBase<MissionFace>> _cards = New<ui::quor::MasterScrollBase<MissionFace>>();
  std::vector<MissionSection> _sections;
  Ref<Command<>> _refilled = Add(New<Command<>>());
  float _width = 0, _cardWidth = 0;
  // From when it begins to come until it begins to go.
  bool _isShown = false;
};

}  // namespace town::missions
