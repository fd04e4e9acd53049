#pragma once

#include "engine/data/Fields.h"

namespace legacy {

// In which folder each game has its scenes.
struct GameIdPairs final : Object {
  struct Pair {
    void Fields(engine::Fields& f);

    std::string ServerGameId, GameFolder;
  };

  void Fields(engine::Fields& f) { f("Pairs", Pairs); }

  // These answer an empty text for what isn't listed.
  std::string GameIdToFolderName(std::string_view gameId) const;
  std::string GameFolderNameToGameId(std::string_view folder) const;

  std::vector<Pair> Pairs;
};

}  // namespace legacy
