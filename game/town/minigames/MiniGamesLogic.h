#pragma once

#include "engine/streams/Subject.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/minigames/Match3Items.h"
#include "game/data/minigames/MiniGameStatus.h"

namespace network {
class INetworkClient;
}

namespace town::minigames {

// What the backend has told of the minigames: where the player stands in each, and which boosters they own.
class MiniGamesLogic final : public BaseDisposable {
 public:
  MiniGamesLogic(Ref<network::INetworkClient> client, const std::vector<data::MiniGameStatus>& statuses);

  std::optional<data::MiniGameStatus> GetMiniGameData(std::string_view gameId) const;
  int GetMatch3ItemCount(data::Match3ItemType type) const;
  Observable<> StatusesChanged() const { return _statusesChanged; }

  // When these fail, the statuses stay and the boosters are none.
  void UpdateMiniGameStatuses() { _update = AskForStatuses(); }
  Task<> UpdateMatch3Items();
  // Ends with the latest update of the statuses, which is tried again if it had failed. Tells whether they are right.
  Task<bool> StatusesUpdated();

 private:
  Task<bool> AskForStatuses();
  void SetStatuses(const std::vector<data::MiniGameStatus>& statuses);

  Ref<network::INetworkClient> _client;
  std::map<std::string, data::MiniGameStatus, std::less<>> _statuses;
  data::Match3ItemCounts _match3Items;
  Subject<> _statusesChanged{this};
  Task<bool> _update = Task<bool>::Done(true);
};

}  // namespace town::minigames
