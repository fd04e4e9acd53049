#pragma once

#include "engine/canvas/Anchors.h"
#include "game/core/view/UiComponent.h"

namespace ui::town {

// Moves what lies above and below a game's board to its sides where the screen is wide, so that the board gets that
// room.
class WideScreenView final : public UiComponent {
 public:
  struct Place {
    void Fields(engine::Fields& f);

    Ref<RectTransform> Thing;
    engine::Anchors Anchors;
    Vec2 Position{0, 0}, Size{0, 0};
    // For words that would be hard to read, as all is smaller there.
    float Scale = 1;
  };
  // On a wide screen.
  std::vector<Place> Places;
  float LeastAspect = UsualAspect;

  void Fields(engine::Fields& f) override;
  void OnAwake() override { Arrange(); }
  void OnUpdate() override { Arrange(); }

  // From the first on, there is room beside a tall board for all that lies around it, from the second on also beside a
  // square one.
  static constexpr float UsualAspect = 1.3f, SlimAspect = 1.7f;
  static bool IsScreenWide(float leastAspect = UsualAspect);

 private:
  void Arrange();

  // `Places` has those of the other kind of screen then.
  bool _isWide = false;
};

}  // namespace ui::town
