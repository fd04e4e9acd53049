#pragma once

#include "engine/math/Vector.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/stack/rules/StackLevel.h"

namespace minigames::stack {

// How the tower stands, for all who move, show or sound with it.
class StackGameplayVariables final : public BaseDisposable {
 public:
  // Of the block that travels, in units per second.
  const Ref<Property<float>> Speed = AddTo(this, New<Property<float>>());
  const Ref<Property<float>> StackHeight = AddTo(this, New<Property<float>>());
  // Of the tower's top: x and z in the world.
  const Ref<Property<Vec2>> StackCenter = AddTo(this, New<Property<Vec2>>(Vec2(0)));
  // How many blocks have landed.
  const Ref<Property<int>> StackSize = AddTo(this, New<Property<int>>());
  const Ref<Property<bool>> WindActive = AddTo(this, New<Property<bool>>());
  // Of the block that travels.
  const Ref<Property<BlockType>> ComingType = AddTo(this, New<Property<BlockType>>());
  // Where the block travels to.
  const Ref<Property<Vec3>> Axis = AddTo(this, New<Property<Vec3>>(Vec3(0)));
};

}  // namespace minigames::stack
