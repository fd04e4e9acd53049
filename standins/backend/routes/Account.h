#pragma once

#include "engine/data/Fields.h"
#include "standins/common/Engine.h"

namespace standins::backend {

// Who the player is outside of the game.
struct Account {
  void Fields(engine::Fields& f);

  std::string Name;
  std::string Email;
  // What the host shows them by: a name of the art package.
  std::string Face;
  std::string Country;
  bool HasGlintra = false;
  // They have subscribed outside of the game, which hasn't welcomed them for it.
  bool IsNewToGlintra = false;
};

}  // namespace standins::backend
