#pragma once

#include "engine/math/Color.h"

namespace engine {
class Sprite;
}

namespace legacy {

// By what a player knows the service of a partner, and "GLINTRA" itself. Names, signs and colours are those of the
// present town; `config/legacy/ServiceLooks` adds pictures.
struct ServiceLook {
  // By its id, in any letter case. Nothing for one that isn't known.
  static std::optional<ServiceLook> Find(std::string_view service);

  std::string Name;
  Ref<Sprite> Sign;
  // For buttons, lines and letters, and for what lies behind pictures.
  Color Tint, Ground;
  // A large one, and those beside it.
  std::vector<Ref<Sprite>> Pictures;
};

}  // namespace legacy
