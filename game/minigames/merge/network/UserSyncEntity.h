#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/network/IUserSync.h"
#include "game/minigames/merge/network/UnsentChanges.h"
#include "game/minigames/merge/rules/GameMark.h"
#include "game/network/http/ClientErrorData.h"
#include "game/network/json/INetworkClient.h"

namespace minigames::merge {

class IAnalyticsSender;
struct UserStateData;

// Collects what the player does and sends it as changesets: every few seconds, when the game is put away, and when it
// ends. One that gets no answer may have arrived all the same, so the backend is asked how the game stands before it is
// sent again. After the first one that fails nothing more is sent, and the game is to be started again. Whatever has no
// answer when the game is put away or ends is kept for the next one, unless the backend has refused it.
class UserSyncEntity final : public BaseDisposable, public IUserSync {
 public:
  struct Ctx {
    Ref<network::INetworkClient> NetworkClient;
    int64_t UserId = 0;
    Ref<ReadOnlyProperty<bool>> ApplicationFocus;
    Ref<IAnalyticsSender> Analytics;
    // Of the content.
    Ref<ReadOnlyProperty<std::string>> Version;
    // Twice as often. Only what is so at the start counts.
    Ref<ReadOnlyProperty<bool>> ToggleNetworkSyncTime2;
    // While orders are only tried out, nothing is to be sent.
    Ref<ReadOnlyProperty<bool>> OrdersEmulationEnabled;
    std::function<GameMark()> MarkGame;
    // The backend wants the game to begin anew.
    std::function<void()> ShowRestart;
    // It could not be reached for so long that the game can't go on.
    std::function<void()> OnLost;
  };

  explicit UserSyncEntity(Ctx ctx);

  // Sends what there is, and ends once all has been answered.
  Task<> ForceSync();
  // Sends what this frame brings, as soon as the last changeset has been answered.
  Task<> SyncSoon();
  // Whether the game can go on although a call has ended like this. Without an answer, what was done is sent again, and
  // of two that arrive one is refused; so is one that arrives before its forerunner. After any other refusal all that
  // is built upon it would be refused, too.
  bool Outlives(const network::ClientErrorData& error);

 private:
  void OnDispose() override { KeepUnanswered(); }
  void AddOperation(Json operation) override;
  void Sync();
  void KeepUnanswered() const;
  Task<> Post(std::vector<Json> operations);
  Task<std::optional<UserStateData>> Deliver(std::vector<Json> operations);
  Task<std::optional<UserStateData>> DeliverAgain(std::vector<Json> operations, GameMark sent);
  // Nothing when it couldn't be asked.
  Task<std::optional<GameMark>> AskHowItStands();

  Ctx _ctx;
  std::vector<Json> _operations;
  Task<> _posting = Task<>::Done();
  // How the game stood with the latest changeset.
  GameMark _lastSent;
  // How many may have arrived or not.
  int _inDoubt = 0;
  bool _hasFailed = false, _isRefused = false;
  // By their turns, those that were not answered.
  std::map<int, UnsentChanges::Changeset> _unanswered;
  int _turns = 0;
};

}  // namespace minigames::merge
