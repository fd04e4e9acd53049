#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

namespace engine {

// A way between two places of the ground that have no ground between them, in both directions. It counts from the next
// bake on, lies in the area "Link", and may be as long as a tile is wide.
class NavLink final : public Component {
 public:
  // In its object's space.
  Vec3 Start{0, 0, -1};
  Vec3 End{0, 0, 1};

  void Fields(engine::Fields& f) override;
};

// An agent's way over a link.
struct NavLinkPassage {
  // Empty if it has been destroyed since the bake.
  Ref<NavLink> Link;
  // Where the agent comes out.
  Vec3 End{0, 0, 0};
};

}  // namespace engine
