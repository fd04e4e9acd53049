#pragma once

#include "engine/base/Ref.h"
#include "engine/math/Vector.h"

namespace engine {

class Fields;
class Mesh;

// A round body as a turner makes it: a coin, a bottle, half an egg. It is a mesh in a data file. What it is covered
// with goes round from left to right, and along the outline from the bottom up.
class Lathe final : public Object {
 public:
  // Half of the body's outline: how far out and how high.
  std::vector<Vec2> Outline;
  // Whether the outline is a curve through these points.
  bool IsSmooth = false;
  int Sides = 32;
  // How much of it there is, in degrees around the side that the viewer sees.
  float Arc = 360;

  void Fields(engine::Fields& f);

  Ref<Mesh> Turn(std::string name) const;
};

}  // namespace engine
