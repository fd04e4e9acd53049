#pragma once

#include "engine/tasks/Task.h"
#include "game/config/quality/PerformanceConfig.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// Has the machine judged as the backend wants it, or else by the game's own settings. Also frees what nobody needs when
// the system is short of memory.
class PerformanceQualityManager final : public BaseDisposable {
 public:
  PerformanceQualityManager();

  // Ends when the backend has answered, or hasn't.
  Task<> LoadSettings();
  void InitByConfig(Ref<config::PerformanceConfig> config);

 private:
  Ref<config::PerformanceConfig> _config;
};

}  // namespace legacy
