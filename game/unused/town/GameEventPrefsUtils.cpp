/*
 * Holds the list of stored event types, made on first call, so static initialisers in other files
 * can add to it in whatever order they run.
 */
#include "game/unused/town/GameEventPrefsUtils.h"

namespace town::GameEventPrefsUtils {

std::vector<EventType>& RegisteredTypes() {
  static std::vector<EventType> types;
  return types;
}

}  // namespace town::GameEventPrefsUtils
