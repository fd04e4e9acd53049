#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

class BuildingControllerDelegate;
class BuildingView;
class SpotsController;

// Remembers where the buildings stood that the player has tried elsewhere, and brings them back there in the end.
class ShuffleHistory final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<BuildingControllerDelegate> Buildings;
    Ref<SpotsController> Spots;
  };

  explicit ShuffleHistory(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Clear() { _originals.clear(); }
  // To be called before a building leaves its spot. The first time counts.
  void AddOriginalState(const BuildingView& building);

  void RollbackChanges() { BringBack(TakeMoved()); }

 private:
  // The names of spots, by the ids of the products that stood there.
  using Places = std::map<int64_t, std::string>;

  Ref<BuildingView> Find(int64_t productId) const;
  Places TakeMoved();
  Task<> BringBack(Places places);

  Ctx _ctx;
  Places _originals;
};

}  // namespace legacy
