#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

class BuildingControllerDelegate;
class BuildingView;
class SpotsController;

// Remembers where the buildings stood that the player has tried elsewhere. In the end they go back there, or the new
// order is kept.
class ShuffleHistory final : public BaseDisposable {
 public:
  // The names of spots, by the ids of the products that stand there.
  using Places = std::map<int64_t, std::string>;

  struct Ctx {
    Ref<BuildingControllerDelegate> Buildings;
    Ref<SpotsController> Spots;
    // Tells whether the new places are stored. Without it, all go back.
    std::function<Task<bool>(Places)> StoreOrder;
    // The new order is there to stay.
    Ref<Command<>> BuildingsShuffled;
  };

  explicit ShuffleHistory(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Clear() { _originals.clear(); }
  // To be called before a building leaves its spot. The first time counts.
  void AddOriginalState(const BuildingView& building);

  Task<> ApplyChanges();
  void RollbackChanges() { BringBack(TakeMoved()); }
  // Until that is decided, no building should be moved again.
  bool IsStoring() const { return _isStoring; }

 private:
  Ref<BuildingView> Find(int64_t productId) const;
  Places TakeMoved();
  Task<> BringBack(Places places);

  Ctx _ctx;
  Places _originals;
  bool _isStoring = false;
};

}  // namespace legacy
