#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// Has the host ask for a review when the player has come far. What is due waits for the next change of the main screen,
// and after a few requests there are no more. All of that is kept on the device, whoever plays.
class ReviewRequestEvent final : public BaseDisposable {
 public:
  // The states of the requests. The earlier match-three sets the first two as well.
  static constexpr std::string_view ReviewRequestFirstStageKey = "ReviewRequestFirst",
                                    ReviewRequestSecondStageKey = "ReviewRequestSecond",
                                    ReviewRequestRepeatedKey = "ReviewRequestRepeated";

  struct Ctx {
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
  };

  explicit ReviewRequestEvent(const Ctx& ctx);

 private:
  void OnLevelUpRewardClaimed(int level);
  void CheckReviewRequestNeed();
  void SendReviewRequest();
  void IncreaseRepeatedReviewRequestCounter();
};

}  // namespace legacy
