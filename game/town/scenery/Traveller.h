#pragma once

#include "engine/scene/Component.h"

namespace engine {
class CardRenderer;
}

namespace town::scenery {

// Goes the same way again and again: somebody on a walk, a bus on its line, a cloud. Its card looks where it goes.
class Traveller final : public Component {
 public:
  // Where it passes, as the object above sees it.
  std::vector<Vec3> Way;
  // Whether it walks from the last place to the first one, or is there at once.
  bool IsRound = true;
  float Speed = 1;
  // How much of the way lies behind it when the scene begins, from 0 to 1.
  float Start = 0;
  // The length of a step, and how high it hops with each.
  float Stride = 0.4f;
  float Hop = 0;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnUpdate() override;

 private:
  void AddStop(Vec3 place);
  float LengthTo(size_t stop) const { return glm::distance(_stops[stop - 1], _stops[stop]); }

  Ref<CardRenderer> _card;
  // The way from its beginning to its end, no two of them in one place.
  std::vector<Vec3> _stops;
  float _length = 0;
  // How far it has come since it last was at the first place.
  float _done = 0;
};

}  // namespace town::scenery
