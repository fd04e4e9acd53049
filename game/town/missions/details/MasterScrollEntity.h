#pragma once

#include "engine/streams/Command.h"
#include "game/town/missions/details/CardsDisplayLogic.h"
#include "game/town/missions/details/MasterScrollSizeConfig.h"
#include "game/town/missions/logic/MissionSections.h"
#include "game/town/missions/logic/MissionsLogic.h"

namespace town::missions {

class MissionsDetailsUIView;

// The list of cards, and the three that go along with it: their owners, the titles of their sections, and the dots.
class MasterScrollEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<MissionsDetailsUIView> View;
    Ref<MissionsLogic> Missions;
    CardsDisplayLogic::Services Cards;
    std::function<bool()> AllowShowCompletedAnimation;
    // Whenever the list has come to rest on a card.
    std::function<void(int64_t)> TargetMissionChanged;
  };

  explicit MasterScrollEntity(Ctx ctx);

  // Fills the lists anew, and goes to the target's card at once.
  void SetData(const std::vector<QuestLogMission>& missions, int64_t targetMissionId);

 private:
  void FeedCards(ListScroller& list, const Ref<ListCellView>& cellTemplate);
  void FeedSections(ListScroller& list, const Ref<ListCellView>& cellTemplate);
  void UpdateData(const std::vector<QuestLogMission>& missions);
  void SetSizeConfig();
  void ApplyData();
  void Jump(int64_t targetMissionId);
  // For a screen of another size.
  void FitAgain();
  void SetupSectionCell(const Ref<ListCellView>& cell);
  void MoveOwners();
  void OnSnapped(int cell);

  Ctx _ctx;
  Ref<MasterScrollLogic> _masterScroll = New<MasterScrollLogic>();
  // Those that have a title and dots.
  std::vector<MissionSection> _sections;
  MasterScrollSizeConfig _sizes{0};
  Ref<Command<>> _refilled = AddTo(this, New<Command<>>());
};

}  // namespace town::missions
