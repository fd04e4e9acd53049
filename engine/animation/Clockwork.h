#pragma once

#include "engine/scene/Transform.h"

namespace engine {

class Renderer;

// Keeps the parts of a toy going for ever: the sails of a mill, the horses of a carousel. Where they are follows from
// the time alone, so nothing is done while nobody watches.
class Clockwork final : public Component {
 public:
  struct Movement {
    Ref<Transform> Part;
    Vec3 Axis{0, 1, 0};
    // In degrees per second.
    float Spin = 0;
    // To and fro, once in a period: by so many degrees, and along this way. The phase is a share of the period.
    float Swing = 0;
    Vec3 Slide{0, 0, 0};
    float Period = 4;
    float Phase = 0;

    void Fields(engine::Fields& f);
  };

  std::vector<Movement> Movements;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  Ref<Renderer> _renderer;
  std::vector<Vec3> _restingPlaces;
};

}  // namespace engine
