#pragma once

#include <recastnavigation/DetourPathCorridor.h>

#include "engine/navigation/NavMesh.h"

namespace engine {

// Where on a mesh an agent is, and the polygons that lie between it and its goal. It can't be moved off the mesh.
class NavCorridor final {
 public:
  // Where the straight way ends.
  struct Corner {
    Vec3 Position{0, 0, 0};
    bool IsGoal = false;
    bool IsLink = false;
    // The one that is entered there.
    uint32_t Polygon = 0;
  };

  NavCorridor();

  void SetAreas(NavAreaMask areas) { _filter.setIncludeFlags(uint16_t(areas.Bits)); }
  // Without a way.
  void Place(const NavMesh& mesh, const NavPoint& point);
  void Leave() { _mesh = nullptr; }
  void DropWay();

  // The rest is only for one that is placed.
  bool IsPlaced() const { return _mesh != nullptr; }
  Vec3 Position() const { return _position; }

  // Finds the way to the goal, or else to the place nearest to it, and tells which.
  bool Search(const NavPoint& goal);
  // It stays the same for as long as the steps lead straight to it. Looked for anew after each, it could be the one
  // just passed, as the way may run along the very edge between two polygons.
  Corner NextCorner();
  std::vector<Vec3> Corners() const;
  // Slides along the edges that are in the way.
  void MoveBy(Vec3 step);
  // From then on it is at the link's far end.
  std::optional<NavLinkPassage> Enter(uint32_t link);

  // A bake or other areas can take away the polygon that it is on, or some of those ahead.
  bool HasGround() const;
  // Cuts the way off before the first that is gone, and tells whether there was one.
  bool CutAtGap();

 private:
  Corner FindCorner();
  void SkipTo(uint32_t polygon);

  const NavMesh* _mesh = nullptr;
  Vec3 _position{0, 0, 0};
  std::optional<Corner> _corner;
  dtQueryFilter _filter;
  dtPathCorridor _polygons;
};

}  // namespace engine
