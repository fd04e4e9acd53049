#pragma once

#include "engine/canvas/Anchors.h"
#include "game/core/view/UiComponent.h"

namespace minigames::merge {

// Moves what lies above and below the board to its sides where the screen is wide, so that the board gets that room.
class WideScreenView final : public core::UiComponent {
 public:
  struct Place {
    void Fields(engine::Fields& f);

    Ref<RectTransform> Thing;
    engine::Anchors Anchors;
    Vec2 Position{0, 0}, Size{0, 0};
  };
  // On a wide screen.
  std::vector<Place> Places;

  void Fields(engine::Fields& f) override { f("Places", Places); }
  void OnAwake() override { Arrange(); }
  void OnUpdate() override { Arrange(); }

 private:
  void Arrange();

  // `Places` has those of the other kind of screen then.
  bool _isWide = false;
};

}  // namespace minigames::merge
