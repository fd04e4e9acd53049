#pragma once

// The world has x to the right, y up and z into the screen. Angles that people write are in degrees.
namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using IntVec2 = glm::ivec2;
using Quat = glm::quat;
using Mat4 = glm::mat4;

// A rotation about z, then x, then y, by angles in degrees.
Quat FromEuler(Vec3 degrees);

// The angles of a rotation, each from 0 to below 360.
Vec3 ToEuler(Quat rotation);

// The rotation whose z axis points along `forward`.
Quat LookRotation(Vec3 forward, Vec3 up = {0, 1, 0});

// Leads from the world into a place in it. Nothing when the place is scaled to nothing.
std::optional<Mat4> InverseOf(const Mat4& place);

// Cuts off the fraction. Unlike a cast it takes any float: what is too large gives the largest int, and NaN 0.
int ToInt(float value);

}  // namespace engine
