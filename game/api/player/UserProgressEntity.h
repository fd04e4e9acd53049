#pragma once

#include "engine/streams/Observable.h"
#include "game/core/entity/BaseDisposable.h"

namespace api {

class UserProgress;

// Lets the player know that a new level has rewards to claim, until all are claimed.
class UserProgressEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<api::UserProgress> UserProgress;
    Observable<> AllUserRewardsClaimed;
  };

  explicit UserProgressEntity(Ctx ctx);
};

}  // namespace api
