#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/seasons/SeasonalEventCtx.h"

namespace legacy {

// Knows whether the trader is there: while one of their seasons runs.
class TraderAvailabilityLogic final : public BaseDisposable {
 public:
  struct Ctx {
    std::string TraderLandingId;
    Ref<ReadOnlyCollection<SeasonalEventCtx>> SeasonalEvents;
    Ref<Property<bool>> IsTraderActive;
    // Of the season that runs, or did last.
    Ref<Property<std::string>> TraderSeasonalBusinessId;
  };

  explicit TraderAvailabilityLogic(Ctx ctx);

 private:
  void FollowSeasons();
  void Update();

  const Ctx _ctx;
  const Ref<SerialDisposable> _seasons = AddTo(this, New<SerialDisposable>());
};

}  // namespace legacy
