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

  // A function that is only called during the visit, so it needs no memory of its own.
  class Visitor {
   public:
    template <class Function>
    Visitor(const Function& function)
        : _function(&function),
          _call([](const void* function, void* thing) { (*static_cast<const Function*>(function))(thing); }) {}
    void operator()(void* thing) const { _call(_function, thing); }

   private:
    const void* _function;
    void (*_call)(const void* function, void* thing);
  };

  BoundsTree();
  ~BoundsTree();

  Leaf Add(const Bounds& bounds, void* thing);
  void Move(Leaf leaf, const Bounds& bounds);
  void Remove(Leaf leaf);
  // A little more than it was given.
  static Bounds BoundsOf(Leaf leaf);

  // Also what is no farther from the ray than `radius`.
  void Visit(const Ray& ray, float distance, const Visitor& visitor, float radius = 0) const;
  void Visit(const Bounds& box, const Visitor& visitor) const;
  void VisitAll(const Visitor& visitor) const;

 private:
  std::unique_ptr<btDbvt> _tree;
};

}  // namespace engine
