/*
 * Keeps the statuses and booster counts last received, for the screen and the start logic to read.
 * An update replaces all statuses together and then signals the change; a failed one leaves them
 * alone.
 */
#include "game/town/minigames/MiniGamesLogic.h"

#include "game/network/endpoints/MiniGameRequests.h"
#include "game/town/minigames/GameIdToSceneName.h"

namespace town::minigames {

MiniGamesLogic::MiniGamesLogic(Ref<network::INetworkClient> client, const std::vector<data::MiniGameStatus>& statuses)
    : _client(std::move(client)) {
  SetStatuses(statuses);
}

std::optional<data::MiniGameStatus> MiniGamesLogic::GetMiniGameData(std::string_view gameId) const {
  auto found = _statuses.find(gameId);
  return found == _statuses.end() ? std::nullopt : std::optional(found->second);
}

int MiniGamesLogic::GetMatch3ItemCount(data::Match3ItemType type) const {
  return _match3Items.contains(type) ? _match3Items.at(type) : 0;
}

Task<bool> MiniGamesLogic::StatusesUpdated() {
  // An update that is running or has succeeded is shared rather than repeated. The first value
  // counts as a success, so the statuses given at construction are trusted until an update is
  // asked for.
  if (_update.IsDone() && !_update.Result()) UpdateMiniGameStatuses();
  return _update;
}

Task<bool> MiniGamesLogic::AskForStatuses() {
  auto statuses = co_await network::MiniGamesStatusRequest(_client).GetAsync();
  if (!statuses || IsDisposed()) co_return false;
  SetStatuses(*statuses);
  co_return true;
}

Task<> MiniGamesLogic::UpdateMatch3Items() {
  auto items = co_await network::Match3ItemsRequest(_client).GetAsync();
  if (!IsDisposed()) _match3Items = ParseMatch3Items(items);
}

void MiniGamesLogic::SetStatuses(const std::vector<data::MiniGameStatus>& statuses) {
  _statuses.clear();
  // These have no levels and cost nothing, so the backend needn't mention them.
  for (auto gameId : {MinigameNames::Merge, MinigameNames::Snail}) {
    _statuses[gameId] = {.MetaBusinessId = gameId, .Status = data::MiniGameLockStatus::UNLOCKED};
  }
  // Comes after the two defaults, so a status that the backend does send for them wins.
  for (auto& status : statuses) _statuses[status.MetaBusinessId] = status;
  // Goes last, so that whoever listens already reads the new statuses.
  _statusesChanged.OnNext();
}

}  // namespace town::minigames
