#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/network/IUserSync.h"

namespace minigames::merge {

class IAnalyticsSender;

// Collects what the player does and hands it to `Changesets`: every few seconds, when the game is put away, and when it
// ends. After a refusal nothing more is told, and the game is to be started again.
class UserSyncEntity final : public BaseDisposable, public IUserSync {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<bool>> ApplicationFocus;
    Ref<IAnalyticsSender> Analytics;
    // Of the content.
    Ref<ReadOnlyProperty<std::string>> Version;
    // Twice as often. Only what is so at the start counts.
    Ref<ReadOnlyProperty<bool>> ToggleNetworkSyncTime2;
    // While orders are only tried out, nothing is to be sent.
    Ref<ReadOnlyProperty<bool>> OrdersEmulationEnabled;
    // The backend wants the game to begin anew.
    std::function<void()> ShowRestart;
  };

  explicit UserSyncEntity(Ctx ctx);

  // Hands over all that there is.
  void ForceSync();
  // The same with what this frame brings.
  Task<> SyncSoon();

 private:
  void OnDispose() override { Keep(); }
  void AddOperation(Json operation) override;
  // The system may end a game that is put away.
  void Keep();
  Task<> Post(std::vector<Json> operations);

  Ctx _ctx;
  std::vector<Json> _operations;
  Task<> _posting = Task<>::Done();
  bool _isRefused = false;
};

}  // namespace minigames::merge
