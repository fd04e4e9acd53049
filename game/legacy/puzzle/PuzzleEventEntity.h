#pragma once

#include "game/api/rewards/RewardData.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/puzzle/GatherPuzzleLogic.h"
#include "game/legacy/seasons/SeasonalEventCtx.h"

namespace legacy {

class MainToSeasonalOpenEventState;

// A season in which the player finds pictures among the townsfolk: now and then somebody has a piece, and nine of them
// make a picture with its reward. It lasts as long as the season is announced.
class PuzzleEventEntity final : public BaseDisposable {
 public:
  struct Ctx {
    SeasonalEventCtx Season;
    // Whether the player has the bare town before them.
    Ref<ReadOnlyProperty<bool>> IsOnMainScreen;
    GatherPuzzleLogic::Ctx Search;
  };

  explicit PuzzleEventEntity(Ctx ctx);

 private:
  // What a picture brings. The backend has granted it with the last piece, and the player is told once.
  struct StoryReward {
    api::RewardData Reward;
    bool IsRewardClaimed = false;
  };

  void OnDispose() override;
  void LeadToTown(MainToSeasonalOpenEventState& state) const;

  // All of it, from the first look at the town on.
  Task<> Run();
  Task<> ShowTutorial();
  // Answers whether it has come. Otherwise all stays as it was.
  Task<bool> ObtainData();
  // Answers whether the backend has counted it.
  Task<bool> GatherPiece();
  Task<> ShowPiece();
  // As soon as the player has the town before them.
  Task<> ShowOverTown(std::string stateId);
  Task<> ClaimReward(int story);

  void SetNextPiece(const PieceAvailability& next);
  void UpdateAvailability() const;
  // Of what is complete; nothing when all are told.
  std::optional<int> StoryWithUnclaimedReward() const;

  const Ctx _ctx;
  // One for each story.
  std::vector<StoryReward> _rewards;
  bool _isDataReady = false;
  int _involvedCharacters = 7;
};

}  // namespace legacy
