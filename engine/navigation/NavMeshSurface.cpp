/*
 * Gathers the triangles and links of the given objects and has them baked into a mesh that it
 * owns, which it then makes the one that Navigation uses. Bake walks down from each object through
 * its children. The mesh stays until the surface is disabled, so that later bakes only redo what
 * has changed.
 */
#include "engine/navigation/NavMeshSurface.h"

#include "engine/base/Failure.h"
#include "engine/draw/Mesh.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/Navigation.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(NavMeshSurface)

namespace {

// What the objects of a scene give a bake.
struct GroundSurvey {
  LayerMask Layers;
  NavGround Ground;
  std::vector<Ref<NavLink>> Links;

  void Add(const SceneObject& object, int area) {
    // The mark holds for the children as well, until one has its own.
    if (auto marked = object.GetComponent<NavArea>()) area = The<NavAreas>().Find(marked->Name);
    auto& place = object.GetTransform();
    // The layer decides about this object alone; its children are still visited.
    if (Layers.Contains(object.Layer())) {
      if (auto filter = object.GetComponent<MeshFilter>(); filter && filter->Mesh) Add(*filter->Mesh, place, area);
      if (auto link = object.GetComponent<NavLink>()) Links.push_back(link);
    }
    for (int i = 0; i < place.ChildCount(); ++i) Add(place.Child(i).Owner(), area);
  }

  void Add(const Mesh& mesh, const Transform& place, int area) {
    // An edge that rounding has pushed a hair over the side of a cell would claim all of the next one.
    constexpr float Grain = 1.0f / 256;
    for (auto& part : mesh.Parts()) {
      auto corner = [&](size_t i) {
        return glm::round(place.ToWorld(part.Vertices[part.Indices[i]].Position) / Grain) * Grain;
      };
      for (size_t i = 0; i + 2 < part.Indices.size(); i += 3) {
        Ground.Triangles.push_back({{corner(i), corner(i + 1), corner(i + 2)}, area});
      }
    }
  }
};

}  // namespace

NavMeshSurface::NavMeshSurface() = default;

NavMeshSurface::~NavMeshSurface() = default;

void NavMeshSurface::Fields(engine::Fields& f) {
  Settings.Fields(f);
  f("Layers", Layers);
}

int NavMeshSurface::Bake(std::span<const Ref<SceneObject>> objects) {
  if (!IsRunning()) throw InvalidOperation("A navigation surface must be enabled and in a scene to be baked");
  GroundSurvey survey{Layers};
  for (auto& object : objects) survey.Add(*object, NavAreas::Walkable);

  // Settings count only when the mesh is made; a change takes effect once the surface has been
  // disabled and is baked again.
  if (!_mesh) _mesh = std::make_unique<NavMesh>(Settings);
  int bakedTiles = _mesh->Bake(std::move(survey.Ground), survey.Links);
  The<Navigation>().SetMesh(_mesh.get());
  return bakedTiles;
}

void NavMeshSurface::OnDisable() {
  // Another surface may have put its mesh there since, and that one stays. Its own has to be
  // withdrawn before it is destroyed.
  if (_mesh && The<Navigation>().Mesh() == _mesh.get()) The<Navigation>().SetMesh(nullptr);
  _mesh = nullptr;
}

}  // namespace engine
