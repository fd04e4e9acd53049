#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Tween;
}

namespace minigames::rhythm {

class NoteLisener;

// Turns the record behind the notes about its own axis, as long as the song isn't paused.
class DiscRotate final : public Component {
 public:
  // In degrees a second.
  float Speed = 40;

  void Fields(engine::Fields& f) override { f("Speed", Speed); }
  void OnUpdate() override;
};

// Lets it tremble a little with each note that is caught.
class DicsBounds final : public Component {
 public:
  Ref<rhythm::NoteLisener> NoteLisener;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  void Bounds();

  Ref<Tween> _tween;
};

}  // namespace minigames::rhythm
