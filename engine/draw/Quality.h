#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Runtime.h"

namespace engine {

// How much effort goes into a picture.
struct PipelineSettings final : Object {
  explicit PipelineSettings(int samples, bool prefersStandIns = false)
      : Samples(samples), PrefersStandIns(prefersStandIns) {}

  // How often each pixel is looked at, for smooth edges: 1, 2 or 4.
  int Samples;
  // Pictures stand in for models however near they are.
  bool PrefersStandIns;
};

// The steps between looking good and running fast. A slow phone takes a lower one.
class Quality final : public Module {
 public:
  struct Level {
    std::string Name;
    Ref<PipelineSettings> Pipeline;
  };

  const std::vector<Level>& Levels() const { return _levels; }
  int CurrentLevel() const { return _current; }
  // A number beyond either end means that end.
  void SetLevel(int level) { _current = std::clamp(level, 0, int(_levels.size()) - 1); }

  // The settings of the current level, which may be exchanged for others.
  const Ref<PipelineSettings>& Pipeline() const { return _levels[_current].Pipeline; }
  void SetPipeline(Ref<PipelineSettings> settings) { _levels[_current].Pipeline = std::move(settings); }

 private:
  std::vector<Level> _levels{{"Low", New<PipelineSettings>(1, true)},
                             {"Medium", New<PipelineSettings>(2)},
                             {"High", New<PipelineSettings>(4)}};
  int _current = 2;
};

}  // namespace engine
