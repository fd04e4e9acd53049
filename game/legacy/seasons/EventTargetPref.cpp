/*
 * Keeps the progress of all players in a season as one JSON map under the season's key, and finds
 * the entry by the user id of the moment, so a change of player needs no new object.
 */
#include "game/legacy/seasons/EventTargetPref.h"

#include "engine/data/Records.h"
#include "engine/files/Preferences.h"

namespace legacy {

void TargetProgress::Fields(engine::Fields& f) {
  f("Target", Target);
  f("Progress", Progress);
  f("Level", Level);
}

EventTargetPref::EventTargetPref(std::string_view eventId, Ref<ReadOnlyProperty<std::string>> userId)
    : _key(fmt::format("SeasonalEventPref_{}", eventId)), _userId(std::move(userId)) {}

std::optional<TargetProgress> EventTargetPref::Load() const {
  auto players = Read();
  auto own = players.find(_userId->Value());
  return own == players.end() ? std::nullopt : std::optional(own->second);
}

void EventTargetPref::Save(const TargetProgress& progress) const {
  // Read afresh before writing, or the entries of other players would be lost.
  auto players = Read();
  players[_userId->Value()] = progress;
  The<Preferences>().Set(_key, ToJsonText(players));
}

std::map<std::string, TargetProgress> EventTargetPref::Read() const {
  try {
    return FromJsonText<std::map<std::string, TargetProgress>>(The<Preferences>().Text(_key, "{}"));
  } catch (const BadData& failure) {
    // Taken as empty from here on, so the next `Save` replaces the unreadable text.
    Log::Warning("What was stored of a season can't be read: {}", failure.what());
    return {};
  }
}

}  // namespace legacy
