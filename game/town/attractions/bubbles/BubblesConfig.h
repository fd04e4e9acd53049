#pragma once

#include "engine/data/Fields.h"

namespace ui::bubbles {
class BubbleView;
}

namespace town::attractions {

class BubbleTarget;

struct BubblesConfig final : Object {
  Ref<BubbleTarget> BubbleTargetTemplate;
  // Each with a key of its own.
  std::vector<Ref<ui::bubbles::BubbleView>> BubbleTemplates;

  void Fields(engine::Fields& f);
};

}  // namespace town::attractions
