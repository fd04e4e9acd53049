/*
 * Declares the scene component that holds the hatch game's template and music. MakeGame is private
 * here, to be called through the base.
 */
#pragma once

#include "game/minigames/frame/visit/EntryPoint.h"

namespace engine {
class SoundEmitter;
}

namespace minigames::hatch {

class LevelDescription;

class EntryPoint final : public frame::EntryPoint {
 public:
  Ref<LevelDescription> LevelTemplate;
  Ref<SoundEmitter> Music;

  void Fields(engine::Fields& f) override;

 private:
  Ref<IDisposable> MakeGame(const frame::VisitChannels& visit) override;
};

}  // namespace minigames::hatch
