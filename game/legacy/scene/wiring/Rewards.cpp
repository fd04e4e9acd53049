#include "game/legacy/scene/wiring/Rewards.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/rewards/flights/RewardClaimVfx.h"
#include "game/legacy/rewards/flights/UiRewardAnimationLogic.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

void AddRewards(RegionMap& map) {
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
