#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/mining/MiningData.h"
#include "game/legacy/rewards/flights/RewardVfxSpawnParams.h"

namespace api {
class Coins;
class UserProgress;
}  // namespace api

namespace legacy {

class BuildingControllerDelegate;
class BuildingView;
class MiningBatchProcessing;
class MiningBuildingsStars;
class MiningStarView;

// Lets the player pick what their buildings have earned: a star floats over each that has something, and a tap on it
// counts at once.
class MiningEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<BuildingControllerDelegate> Buildings;
    Ref<MiningStarView> StarView;
    Observable<Ref<Object>> TapPerform;
    // Stars are picked only there. Whoever leaves it has the backend told at once.
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Ref<ReadOnlyProperty<bool>> MiningStarsEnabled;
    Observable<Ref<BuildingView>> BuildingPurchased;
    // By the id of its description.
    Observable<int64_t> BuildingSold;
    Ref<api::UserProgress> UserProgress;
    Ref<api::Coins> Coins;
    Ref<Command<RewardVfxSpawnParams>> PlayRewardVfx;
  };

  explicit MiningEntity(Ctx ctx);

 private:
  // Leaves everything as it is until the backend answers.
  Task<> RequestAllAvailable();
  // What has become of claims that weren't answered, wherever the player is meanwhile.
  Task<> FindOut(std::vector<int64_t> miningIds);
  Task<> AskWhetherGranted(std::vector<int64_t> miningIds);
  // Coins and experience.
  Task<> CountAnew();
  bool IsAvailabilityWanted() const;

  void Add(const MiningData& mining);
  void Remove(int64_t metaId);
  void Clear();
  void Restore(const std::vector<MiningData>& claims);
  void OnStarTapped(const Ref<MiningStarView>& star);

  Ctx _ctx;
  // By the ids of the buildings' descriptions.
  std::map<int64_t, MiningData> _available;
  // For all that is available. Only the last one counts.
  int _questions = 0;
  Ref<MiningBatchProcessing> _claims;
  Ref<MiningBuildingsStars> _stars;
};

}  // namespace legacy
