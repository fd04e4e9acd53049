#pragma once

#include "engine/math/Bounds.h"
#include "engine/math/Ray.h"

struct btDbvt;
struct btDbvtNode;

namespace engine {

// Finds those of many things in space that a ray or a box may touch, without looking at each of them.
class BoundsTree {
 public:
  using Leaf = btDbvtNode*;
  using Visitor = std::function<void(void* thing)>;

  BoundsTree();
  ~BoundsTree();

  Leaf Add(const Bounds& bounds, void* thing);
  void Move(Leaf leaf, const Bounds& bounds);
  void Remove(Leaf leaf);

  void Visit(const Ray& ray, float distance, const Visitor& visitor) const;
  void Visit(const Bounds& box, const Visitor& visitor) const;
  void VisitAll(const Visitor& visitor) const;

 private:
  std::unique_ptr<btDbvt> _tree;
};

}  // namespace engine
