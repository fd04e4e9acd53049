#pragma once

#include "engine/base/Ref.h"

namespace legacy {

// One time that a season came.
struct SeasonalRun {
  std::string SeasonalBusinessId, GameBusinessId, EventEndTimestamp;
};

// Remembers for one player what they were told of each season. The kinds of news are those of `EventPrefKeys`.
class TovnikSeasonalEventPrefs final : public Object {
 public:
  explicit TovnikSeasonalEventPrefs(std::string_view userId);

  bool IsCompleted(std::string_view kind, const SeasonalRun& season) const;
  void Complete(std::string_view kind, const SeasonalRun& season);

  // Those that the player has begun and that have ended by now, without the player being told. What is long over is
  // forgotten by that.
  std::vector<SeasonalRun> FindMissed(const std::function<bool(const std::string& seasonalBusinessId)>& isRunning);

 private:
  void Save() const;

  const std::string _key;
  // The names of their states.
  std::map<std::string, std::string> _events;
};

}  // namespace legacy
