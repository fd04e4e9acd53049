#pragma once

#include "game/town/missions/logic/MissionsLogic.h"

namespace analytics {
class TallyxAnalytics;
class IReportAnalytics;
}  // namespace analytics

namespace town::missions {

// Reports what the player does with missions. Nothing is reported of one that the player has never had.
class MissionsAnalytics final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<MissionsLogic> Missions;
    Ref<analytics::TallyxAnalytics> Tallyx;
    Ref<analytics::IReportAnalytics> LegacyAnalytics;
  };
  enum class ListEvent : uint8_t { HeaderClicked, Showed, Exited };
  enum class CardEvent : uint8_t { Clicked, Showed, Closed, Navigated, RewardButtonClicked, CapsuleClicked };

  explicit MissionsAnalytics(Ctx ctx);
  ~MissionsAnalytics() override;

  void Send(ListEvent event) const;
  void Send(CardEvent event, int64_t missionId) const;
  void SendClickout(const ClickParams& click) const;

 private:
  Ctx _ctx;
};

}  // namespace town::missions
