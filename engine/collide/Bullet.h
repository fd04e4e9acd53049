#pragma once

// For the sources of what stands on Bullet only.
#include <LinearMath/btTransform.h>

#include "engine/math/Vector.h"

namespace engine {

inline btVector3 ToBullet(Vec3 v) { return {v.x, v.y, v.z}; }
inline btQuaternion ToBullet(Quat q) { return {q.x, q.y, q.z, q.w}; }

// Bullet takes nothing that is flat or turned inside out.
inline Vec3 SolidSize(Vec3 size) { return glm::max(glm::abs(size), Vec3(1e-3f)); }

inline Vec3 FromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }
inline Quat FromBullet(const btQuaternion& q) { return {q.w(), q.x(), q.y(), q.z()}; }

}  // namespace engine
