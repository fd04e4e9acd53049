#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"

namespace network {

struct BubbleData {
  std::string Name;
  std::string LogicId;
  Vec3 Position{0};

  void Fields(engine::Fields& f);
};

struct ColliderData {
  Vec3 Size{0};
  Vec3 Position{0};

  void Fields(engine::Fields& f);
};

// A place in the town that opens a web page when it is tapped.
struct AreaData {
  int RequiredLevel = 0;
  // The scene objects that are shown while it is active, and while it isn't.
  std::string AreaRootEnableName;
  std::string AreaRootDisableName;
  std::string DeeplinkURL;
  // Empty when it depends on no toggle.
  std::string ToggleName;
  BubbleData Bubble;
  ColliderData Collider;

  void Fields(engine::Fields& f);
};

struct InteractAreasConfig {
  std::vector<AreaData> Areas;

  void Fields(engine::Fields& f) { f("Areas", Areas); }
};

}  // namespace network
