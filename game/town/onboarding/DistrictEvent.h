#pragma once

#include "game/town/gameevents/IGameEvent.h"
#include "game/town/map/districts/editing/DistrictEditingCompleteEvent.h"
#include "game/town/onboarding/OnboardingAnalyticsLogic.h"
#include "game/town/ui/IUiCommon.h"

namespace town::onboarding {

// A kind of district that the architect explains.
struct SoftStep {
  // Of its dialogue, and of the preference which tells that this was shown.
  const char* Key;
  const char* Label;
  onboarding::Step Step;
  SubStep Dialogue, Placement;

  bool Describes(const data::DistrictMapItem& district) const;
  bool IsNewTo(const std::vector<Ref<data::DistrictMapItem>>& districts) const;
};

inline constexpr SoftStep SoftSteps[] = {
    {"fish_district", "district_transactions", Step::fish_onboard, SubStep::fish_onboard_dialogue,
     SubStep::fish_onboard_shop_showed},
    {"birds_district", "district_content", Step::birds_onboard, SubStep::birds_onboard_dialogue,
     SubStep::birds_onboard_shop_showed},
};

// The dialogue about the player's first district of such a kind. It waits until they are back at the HUD.
class DistrictEvent final : public BaseGameEvent {
 public:
  struct Ctx {
    SoftStep Kind;
    Ref<OnboardingAnalyticsLogic> Analytics;
    std::function<Task<>(std::string)> GetShowDialogueTask;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle, IsAdmiring;
    Ref<Command<bool>> EnableClickCatcher;
    // One of this kind.
    Observable<> IsDistrictBuilt;
    Ref<IUiCommon> UiCommon;
  };

  explicit DistrictEvent(Ctx ctx);

  Task<> Run() override;

 private:
  Ctx _ctx;
  bool _isDistrictAlreadyBuilt = false;
};

}  // namespace town::onboarding
