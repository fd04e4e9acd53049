/*
 * Registers the key components with the scene system, both the instances of the base template and
 * the final classes.
 */
#include "game/core/animation/Keys.h"

#include "engine/scene/Register.h"

namespace core {

COMPONENT(BaseKeys<float>)
COMPONENT(BaseKeys<Vec2>)
COMPONENT(BaseKeys<Vec3>)
COMPONENT(BaseKeys<Vec4>)
COMPONENT(BaseKeys<Color>)
COMPONENT(FloatKeys)
COMPONENT(Vector2Keys)
COMPONENT(Vector3Keys)
COMPONENT(Vector4Keys)
COMPONENT(ColorKeys)

}  // namespace core
