/*
 * Joins the rewards that a player collects to the animations that show them flying. AddRewards
 * hands the shared commands of the map to two entities, so whoever executes PlayRewardVfx or
 * ShowRewards needs to know neither of them. It also leaves a function in the map that picks, by
 * kind of reward, how a counter catches up: three kinds ask the backend anew, while experience is
 * added on the spot.
 */
#include "game/legacy/scene/wiring/Rewards.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/rewards/flights/RewardClaimVfx.h"
#include "game/legacy/rewards/flights/UiRewardAnimationLogic.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

namespace {

template <class Parser>
void AskAnew() {
  The<api::ApiData>().Get<Parser>()->RequestAnew(api::Failures::Silent);
}

void AddExperience(api::UserProgress& progress, int count) {
  // The sum is set before UpdateProgress runs, so that its listeners read the new one: 40 with 5
  // more is already 45 for them.
  progress.CurrentExp->Set(progress.CurrentExp->Value() + count);
  progress.UpdateProgress->Execute();
  // It may have been in the backend's last answer already.
  progress.Update();
}

std::function<void()> CounterRefreshOf(const Ref<api::UserProgress>& progress, ui::zorvik::RewardType type, int count) {
  using enum ui::zorvik::RewardType;
  switch (type) {
    case ActionPoints: return AskAnew<api::ActionPointsParser>;
    case Resources: return AskAnew<api::ResourcesParser>;
    case GlintraPoints: return AskAnew<api::GlintraPointsParser>;
    case Experience: return [=] { AddExperience(*progress, count); };
    // An empty function throws when it is called, so test it first.
    default: return {};
  }
}

}  // namespace

void AddRewards(RegionMap& map) {
  // bind_front stores the progress as it is now, so it must be in map.Player before this step.
  map.Rewards.GetCounterRefreshAction = std::bind_front(&CounterRefreshOf, map.Player.Progress);
  The<RewardScreenStatics>().UserProgress = map.Player.Progress;
  map.Add<RewardClaimVfx>({
      .PlayRewardVfx = map.Rewards.PlayRewardVfx,
      .RewardVfxCanvas = map.ContentMap->RewardVfxCanvas->GetComponent<Canvas>(),
      .RewardVfxView = map.ContentMap->RewardVfxView->GetComponent<town::RewardFxView>(),
  });
  map.Add<UiRewardAnimationLogic>({
      .PlayVfx = map.Rewards.PlayRewardVfx,
      .ShowRewards = map.Rewards.ShowRewards,
      .MainCamera = Camera::Main(),
  });
}

}  // namespace legacy::wiring
