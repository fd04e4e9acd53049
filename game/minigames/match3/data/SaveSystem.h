#pragma once

#include "engine/base/Runtime.h"
#include "game/minigames/match3/data/PlayerProgress.h"

namespace match3 {

// Keeps the one `PlayerProgress`. Changes stay in memory until they are saved.
class SaveSystem final : public Module {
 public:
  static constexpr std::string_view Key = "NorvaneMatch3Data";

  PlayerProgress& Progress();
  void SetProgress(PlayerProgress progress) { _progress = std::move(progress); }

  // What is stored; a new record when that is nothing, or can't be read.
  PlayerProgress Load() const;
  void Save();

 private:
  std::optional<PlayerProgress> _progress;
};

}  // namespace match3
