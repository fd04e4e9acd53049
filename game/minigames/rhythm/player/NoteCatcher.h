#pragma once

#include "engine/scene/Transform.h"

namespace engine {
class Renderer;
class Tween;
}  // namespace engine

namespace minigames::rhythm {

class Note;

// Catches each note that touches it, to which the dancer trembles with joy.
class NoteCatcher final : public Component {
 public:
  Ref<Transform> Dancer;
  // Both light up with each catch: the ring, and the note's lane in its colour.
  Ref<Transform> Glow, Beam;
  // That of the beam.
  Ref<Renderer> Light;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void Catch(const Note& note);
  void Shine();

  Ref<Tween> _tween;
};

}  // namespace minigames::rhythm
