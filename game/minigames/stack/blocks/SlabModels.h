#pragma once

#include "engine/base/Runtime.h"
#include "engine/math/Vector.h"
#include "engine/models/Model.h"

namespace minigames::stack {

// Models of slabs in every size. What is rounded at the edges of the original, which is one unit wide, stays as it is;
// only the level ground between them gets smaller.
class SlabModels final : public Module {
 public:
  Ref<Model> Get(const Ref<Model>& original, Vec2 size);

 private:
  // Most slabs are as large as the one below them.
  struct Latest {
    Ref<Model> Original, Resized;
    Vec2 Size{0, 0};
  };
  std::vector<Latest> _latest;
};

}  // namespace minigames::stack
