#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Property.h"

namespace engine {
class Sprite;
}

namespace api {

struct AvatarData {
  Ref<Sprite> Avatar;  // empty when there is none
  std::string Url;
};

// The player's picture, for all views that show it. Whoever downloads what is at the address stores it here.
class AvatarStaticData final : public Module {
 public:
  AvatarStaticData();
  // For whoever comes next, who may have none.
  void Forget();

  const Ref<Property<std::string>> Url;
  Ref<Sprite> Avatar;
};

}  // namespace api
