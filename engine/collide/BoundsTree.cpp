/*
 * Wraps Bullet's dynamic tree of boxes, whose leaves each carry a pointer to a thing. Add returns
 * the leaf that Move, Remove and BoundsOf need, and it stays the same until Remove. The visits by
 * ray and by box go by the widened boxes, so callers must test the things themselves for an exact
 * answer.
 */
#include "engine/collide/BoundsTree.h"

#include <BulletCollision/BroadphaseCollision/btDbvt.h>

#include "engine/collide/Bullet.h"

namespace engine {

namespace {

// Flat things have some thickness in the tree, and small movements change nothing in it.
constexpr float Margin = 0.05f;

btDbvtVolume VolumeOf(const Bounds& bounds) { return btDbvtVolume::FromMM(ToBullet(bounds.Min), ToBullet(bounds.Max)); }

struct Visiting final : btDbvt::ICollide {
  explicit Visiting(const BoundsTree::Visitor& visitor) : Visitor(visitor) {}
  void Process(const btDbvtNode* leaf) override { Visitor(leaf->data); }

  const BoundsTree::Visitor& Visitor;
};

}  // namespace

BoundsTree::BoundsTree() : _tree(std::make_unique<btDbvt>()) {}

// Stands here because the header only declares btDbvt, and deleting it needs the whole type.
BoundsTree::~BoundsTree() = default;

BoundsTree::Leaf BoundsTree::Add(const Bounds& bounds, void* thing) {
  btDbvtVolume volume = VolumeOf(bounds);
  volume.Expand(btVector3(Margin, Margin, Margin));
  return _tree->insert(volume, thing);
}

void BoundsTree::Move(Leaf leaf, const Bounds& bounds) {
  btDbvtVolume volume = VolumeOf(bounds);
  // Does nothing while the leaf's box still contains the new one; otherwise the new one is widened
  // by the margin and put in.
  _tree->update(leaf, volume, Margin);
}

void BoundsTree::Remove(Leaf leaf) { _tree->remove(leaf); }

Bounds BoundsTree::BoundsOf(Leaf leaf) {
  auto &min = leaf->volume.Mins(), &max = leaf->volume.Maxs();
  return {{min.x(), min.y(), min.z()}, {max.x(), max.y(), max.z()}};
}

void BoundsTree::Visit(const Ray& ray, float distance, const Visitor& visitor, float radius) const {
  btVector3 inverse;
  unsigned int signs[3];
  for (int axis = 0; axis < 3; ++axis) {
    inverse[axis] = ray.Direction[axis] == 0 ? BT_LARGE_FLOAT : 1 / ray.Direction[axis];
    signs[axis] = inverse[axis] < 0;
  }
  std::array<const btDbvtNode*, btDbvt::DOUBLE_STACKSIZE> room;
  btAlignedObjectArray<const btDbvtNode*> stack;
  stack.initializeFromBuffer(room.data(), int(room.size()), int(room.size()));
  Visiting visiting(visitor);
  const btVector3 around(radius, radius, radius);
  // The distance counts in lengths of the direction, and each box grows by the radius on all
  // sides.
  _tree->rayTestInternal(_tree->m_root, ToBullet(ray.Origin), ToBullet(ray.Origin), inverse, signs, distance, -around,
                         around, stack, visiting);
}

void BoundsTree::Visit(const Bounds& box, const Visitor& visitor) const {
  Visiting visiting(visitor);
  _tree->collideTV(_tree->m_root, VolumeOf(box), visiting);
}

void BoundsTree::VisitAll(const Visitor& visitor) const {
  Visiting visiting(visitor);
  // An empty tree has no root, and enumLeaves doesn't check for that.
  if (_tree->m_root) btDbvt::enumLeaves(_tree->m_root, visiting);
}

}  // namespace engine
