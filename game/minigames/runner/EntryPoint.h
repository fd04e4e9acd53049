/*
 * Declares the component through which a scene supplies what the runner needs; MakeGame, called
 * through the base class, turns these references into a running game.
 */
#pragma once

#include "game/minigames/frame/visit/EntryPoint.h"

namespace engine {
class CameraOperator;
class SoundEmitter;
}  // namespace engine

namespace minigames::runner {

class LevelDescription;

class EntryPoint final : public frame::EntryPoint {
 public:
  Ref<CameraOperator> Operator;
  Ref<Transform> CameraMount;
  Ref<LevelDescription> LevelTemplate;
  Ref<SoundEmitter> Music;

  void Fields(engine::Fields& f) override;

 protected:
  Ref<IDisposable> MakeGame(const frame::VisitChannels& visit) override;
};

}  // namespace minigames::runner
