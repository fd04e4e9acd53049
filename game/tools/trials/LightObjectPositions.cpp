/*
 * Gathers groups of objects at one place for each group and later returns them. One flag for all
 * groups tells which of the two states holds, so the two moves take turns. The first notes the
 * places by index, and the second relies on that order.
 */
#include "game/tools/trials/LightObjectPositions.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace tools {

COMPONENT(LightObjectPositions)

void BakeGroup::Fields(engine::Fields& f) {
  f("MapObjects", MapObjects);
  f("BakePosition", BakePosition);
  f("RestPositions", RestPositions);
}

void LightObjectPositions::Fields(engine::Fields& f) {
  f("BakeGroups", BakeGroups);
  f.Action("MoveObjectsToBakePositions", [this] { MoveObjectsToBakePositions(); });
  f.Action("MoveObjectsToRestPositions", [this] { MoveObjectsToRestPositions(); });
}

void LightObjectPositions::MoveObjectsToBakePositions() {
  // A second run would note the bake position as the place of rest, and the real places would be
  // lost.
  if (std::exchange(_bakePositions, true)) return;
  for (auto& group : BakeGroups) {
    group.RestPositions.clear();
    for (auto& object : group.MapObjects) {
      group.RestPositions.push_back(object->GetTransform().Position());
      object->GetTransform().SetPosition(group.BakePosition);
    }
  }
}

void LightObjectPositions::MoveObjectsToRestPositions() {
  if (!std::exchange(_bakePositions, false)) return;
  for (auto& group : BakeGroups) {
    // Three places can't be matched with four objects, so this group is passed over while the
    // others go back.
    if (group.RestPositions.size() != group.MapObjects.size()) {
      Log::Warning("Invalid rest positions");
      continue;
    }
    for (size_t i = 0; i < group.MapObjects.size(); ++i) {
      group.MapObjects[i]->GetTransform().SetPosition(group.RestPositions[i]);
    }
  }
}

}  // namespace tools
