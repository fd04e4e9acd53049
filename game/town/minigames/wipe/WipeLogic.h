#pragma once

#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/network/endpoints/WipeRequests.h"
#include "game/town/minigames/WipeShowStatus.h"
#include "game/town/minigames/wipe/WipeAnalyticsLogic.h"

namespace town::minigames {

// Knows which games have progress, takes it away, and decides where that is offered.
class WipeLogic final : public BaseDisposable {
 public:
  static constexpr auto WipeDontShowKey = "WipeDontShow";

  struct Ctx {
    Ref<network::INetworkClient> NetworkClient, MergeNetworkClient;
    Ref<ReadOnlyProperty<bool>> IsWipeToggleActive;
    // Written here.
    Ref<Property<minigames::WipeShowStatus>> WipeShowStatus;
  };

  explicit WipeLogic(Ctx ctx);

  // Nothing until both backends have answered, or failed to.
  std::optional<network::WipeStatus> StatusOf(WipedGame game) const;
  bool CanWipe(WipedGame game) const { return StatusOf(game) == network::WipeStatus::NotCleared; }
  bool IsAsking() const { return _statuses.empty(); }
  Observable<> Changed() const { return _changed; }

  // If a backend has failed to answer.
  void AskAgain();
  // Answers whether the progress is gone.
  Task<bool> Wipe(WipedGame game);

  // The player's wish not to be offered this among the games. It is remembered by `SaveStatus`.
  const Ref<Property<bool>> DontShow = AddTo(this, New<Property<bool>>());
  void SaveStatus() const;

 private:
  Task<> Ask();
  void CheckStatus();

  Ctx _ctx;
  std::map<WipedGame, network::WipeStatus> _statuses;
  Subject<> _changed{this};
};

}  // namespace town::minigames
