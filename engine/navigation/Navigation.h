#pragma once

#include "engine/base/Runtime.h"
#include "engine/navigation/NavPoint.h"

class dtProximityGrid;

namespace engine {

class NavAgent;
class NavMesh;

// Answers where one can stand, and moves all agents in the phase `Tweens` of each frame. There is one mesh at a time:
// that of the `NavMeshSurface` which was baked last.
class Navigation final : public Module {
 public:
  Navigation();
  ~Navigation() override;

  // The nearest place on the mesh.
  std::optional<NavPoint> Sample(Vec3 point, float maxDistance, NavAreaMask areas = NavAreaMask::All()) const;

 private:
  friend class NavAgent;
  friend class NavMeshSurface;

  const NavMesh* Mesh() const { return _mesh; }
  // Also when it is the same one with other polygons.
  void SetMesh(const NavMesh* mesh);
  void Add(NavAgent& agent);
  void Remove(NavAgent& agent);

  void PlanWays();
  void MoveAgents(float seconds);

  const NavMesh* _mesh = nullptr;
  std::vector<NavAgent*> _agents;
  size_t _lastPlanned = 0;
  std::unique_ptr<dtProximityGrid> _grid;
  size_t _gridCapacity = 0;
};

}  // namespace engine
