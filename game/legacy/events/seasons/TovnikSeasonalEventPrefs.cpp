/*
 * Remembers for one player which news of which run of a season they were told, as a JSON map in
 * the preferences. Keys are built from the kind and the run and taken apart again, so a run can be
 * restored from its key after the season has vanished. Searching for missed runs also clears out
 * old entries.
 */
#include "game/legacy/events/seasons/TovnikSeasonalEventPrefs.h"

#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>

#include "engine/base/ParseNumber.h"
#include "engine/data/Records.h"
#include "engine/files/Preferences.h"
#include "engine/frame/Calendar.h"
#include "game/legacy/events/GameEventsPrefs.h"

namespace legacy {

namespace {

struct EventKey {
  std::string Kind;
  SeasonalRun Season;
};

// The opening of season a with the game cabbo becomes kind|a|cabbo|end. ParseKey relies on this
// order, and the end keeps two runs with the same id apart.
std::string KeyOf(std::string_view kind, const SeasonalRun& season) {
  return fmt::format("{}|{}|{}|{}", kind, season.SeasonalBusinessId, season.GameBusinessId, season.EventEndTimestamp);
}

std::optional<EventKey> ParseKey(const std::string& key) {
  std::vector<std::string> parts;
  boost::split(parts, key, boost::is_any_of("|"));
  if (parts.size() < 4) return {};
  return EventKey{parts[0], {parts[1], parts[2], parts[3]}};
}

// Nobody wants to hear of what is over for longer.
bool IsRecent(const std::string& endTimestamp) {
  constexpr std::chrono::days Memory(15);
  auto end = ParseNumber<int64_t>(endTimestamp);
  // An end that is no number counts as long past. One still to come gives a negative difference
  // and is recent.
  return end && The<Calendar>().UtcNow() - DateTime(std::chrono::seconds(*end)) < Memory;
}

}  // namespace

TovnikSeasonalEventPrefs::TovnikSeasonalEventPrefs(std::string_view userId)
    : _key(fmt::format("TovnikSeasonalEventPrefs|{}", userId)) {
  try {
    // If this fails the map stays empty, and the next Save replaces the unreadable text.
    _events = FromJsonText<std::map<std::string, std::string>>(The<Preferences>().Text(_key, "{}"));
  } catch (const BadData& failure) {
    Log::Warning("What the player was told of seasons can't be read: {}", failure.what());
  }
}

bool TovnikSeasonalEventPrefs::IsCompleted(std::string_view kind, const SeasonalRun& season) const {
  auto known = _events.find(KeyOf(kind, season));
  return known != _events.end() && known->second == NameOf(EventState::Completed);
}

void TovnikSeasonalEventPrefs::Complete(std::string_view kind, const SeasonalRun& season) {
  _events[KeyOf(kind, season)] = NameOf(EventState::Completed);
  Save();
}

std::vector<SeasonalRun> TovnikSeasonalEventPrefs::FindMissed(
    const std::function<bool(const std::string&)>& isRunning) {
  std::map<std::string, SeasonalRun> begun;
  std::set<std::string> told;
  size_t forgotten = std::erase_if(_events, [&](auto& event) {
    auto key = ParseKey(event.first);
    // Entries of running seasons stay whatever their age, and can't be missed.
    if (key && isRunning(key->Season.SeasonalBusinessId)) return false;
    if (!key || !IsRecent(key->Season.EventEndTimestamp)) return true;
    if (event.second != NameOf(EventState::Completed)) return false;
    using namespace EventPrefKeys;
    auto& id = key->Season.SeasonalBusinessId;
    if (key->Kind == SeasonalOpen) begun.try_emplace(id, key->Season);
    if (key->Kind == SeasonalClose || key->Kind == SeasonalElapsed) told.insert(id);
    return false;
  });
  if (forgotten > 0) Save();

  std::vector<SeasonalRun> missed;
  for (auto& [id, season] : begun) {
    // Missed is what was opened but has neither a congratulation nor an end on record under the
    // same id.
    if (!told.contains(id)) missed.push_back(season);
  }
  return missed;
}

void TovnikSeasonalEventPrefs::Save() const { The<Preferences>().Set(_key, ToJsonText(_events)); }

}  // namespace legacy
