#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/BuildModeType.h"

namespace legacy {

class BuildingControllerDelegate;
class MiningBuildingsStars;
class MiningStarView;

// Lets a greater star float over the house of each partner who has news for the player, and leads from there to the
// partner.
class ServiceStarsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<BuildingControllerDelegate> Buildings;
    Ref<MiningStarView> StarView;
    Observable<Ref<Object>> TapPerform;
    Ref<ReadOnlyProperty<core::BuildModeType>> BuildMode;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    std::function<bool()> IsInMiniGameLoop;
    std::function<void(int64_t partnerId)> ShowPartner;
  };

  explicit ServiceStarsEntity(Ctx ctx);

 private:
  bool IsMapEdited() const { return _ctx.BuildMode->Value() != core::BuildModeType::None; }
  bool IsShuffling() const { return _ctx.BuildMode->Value() == core::BuildModeType::ShuffleMode; }
  void Refresh(std::optional<int64_t> metaId);
  void OnStarTapped(int64_t metaId);

  Ctx _ctx;
  Ref<MiningBuildingsStars> _stars;
};

}  // namespace legacy
