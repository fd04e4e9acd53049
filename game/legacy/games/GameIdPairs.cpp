/*
 * Translates between game ids and folder names by searching the list of pairs from the front, so
 * that of two pairs with the same key the first one answers.
 */
#include "game/legacy/games/GameIdPairs.h"

#include "engine/scene/Register.h"

namespace legacy {

RECORD(GameIdPairs)

void GameIdPairs::Pair::Fields(engine::Fields& f) {
  f("ServerGameId", ServerGameId);
  f("GameFolder", GameFolder);
}

std::string GameIdPairs::GameIdToFolderName(std::string_view gameId) const {
  auto pair = std::ranges::find(Pairs, gameId, &Pair::ServerGameId);
  return pair == Pairs.end() ? "" : pair->GameFolder;
}

std::string GameIdPairs::GameFolderNameToGameId(std::string_view folder) const {
  auto pair = std::ranges::find(Pairs, folder, &Pair::GameFolder);
  return pair == Pairs.end() ? "" : pair->ServerGameId;
}

}  // namespace legacy
