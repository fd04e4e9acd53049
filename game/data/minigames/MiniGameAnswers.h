#pragma once

#include "game/data/minigames/MiniGameStatus.h"

namespace data {

struct MiniGameSuccessData {
  MiniGameStatus NextStatus;

  void Fields(engine::Fields& f);
};

struct MiniGameFailData {
  MiniGameStatus NextStatus;

  void Fields(engine::Fields& f);
};

// The level that the backend has drawn for a player who has passed them all.
struct StartRandomData {
  int Level = 0;
  MiniGameLevelConfig Config;

  void Fields(engine::Fields& f);
};

enum class MiniGameCleanStatus { CLEARED, UNCLEARED, UNAVAILABLE };
BOOST_DESCRIBE_ENUM(MiniGameCleanStatus, CLEARED, UNCLEARED, UNAVAILABLE)

// Whether a game has any progress that could be reset.
struct GetWipeStatusResponse {
  MiniGameCleanStatus Status = MiniGameCleanStatus::CLEARED;

  void Fields(engine::Fields& f);
};

}  // namespace data
