#pragma once

#include "engine/data/Fields.h"

namespace engine {
class Sprite;
}

namespace tools::widgets {

// Something to do in the town, and what one gets for it.
struct Errand {
  std::string Title;
  Ref<Sprite> Picture;
  int Coins = 0;

  void Fields(engine::Fields& f);
};

// The errands of a day, written down in a file below `assets/`.
class ErrandList final : public Object {
 public:
  std::vector<Errand> Errands;

  void Fields(engine::Fields& f) { f("Errands", Errands); }
};

}  // namespace tools::widgets
