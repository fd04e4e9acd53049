#pragma once

#include "engine/data/Fields.h"

namespace data {

// One seasonal event, and when it runs.
struct Events {
  std::string SeasonalBusinessId;
  std::string LandingId;
  int64_t StartAt = 0;
  int64_t EndAt = 0;
  std::string Type;

  void Fields(engine::Fields& f);
  bool operator==(const Events&) const = default;
};

// All seasonal events, with the server's time.
struct SeasonalEventsMain final : Object {
  int64_t CurrentTimestamp = 0;
  std::vector<std::optional<data::Events>> Events;

  void Fields(engine::Fields& f);
};

struct SeasonalEventsCounter {
  std::string ProgressType;
  int Current = 0;
  int Target = 0;

  void Fields(engine::Fields& f);
};

struct SeasonalEventsProgress {
  std::optional<SeasonalEventsCounter> Counter;

  void Fields(engine::Fields& f);
};

struct CurrentLevelProgress {
  std::optional<SeasonalEventsProgress> Progress;

  void Fields(engine::Fields& f);
};

// How far the player has come in one event.
struct SeasonalEvents final : Object {
  std::string SeasonalEventBusinessId;
  std::string LandingId;
  std::string MiniGameBusinessId;
  std::optional<data::CurrentLevelProgress> CurrentLevelProgress;

  void Fields(engine::Fields& f);
};

}  // namespace data
