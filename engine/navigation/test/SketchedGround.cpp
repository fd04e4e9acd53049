/*
 * Lays one quad for each drawn character and bakes them together with `Extras`, which carries the
 * surface. `Redraw` destroys all squares and makes new ones, even where the sketch is the same,
 * while `Extras` and its mesh stay.
 */
#include "engine/navigation/test/SketchedGround.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Mesh.h"
#include "engine/navigation/NavAreas.h"
#include "engine/scene/Instantiate.h"

namespace engine {

SketchedGround::SketchedGround(const Sketch& sketch) : Extras(New<SceneObject>("Extras")) {
  Surface = Extras->AddComponent<NavMeshSurface>();
  PutIntoScene(Extras);
  Redraw(sketch);
}

void SketchedGround::Redraw(const Sketch& sketch) {
  for (auto& square : std::exchange(Squares, {})) square->Destroy();
  for (size_t z = 0; z < sketch.size(); ++z) {
    for (size_t x = 0; x < sketch[z].size(); ++x) {
      if (sketch[z][x] != '#' && sketch[z][x] != '=') continue;
      // The character in column 3 of the first line gets its middle at (3.5, 0, 0.5).
      Squares.push_back(MakeFloor({float(x) + 0.5f, 0, float(z) + 0.5f}, {1, 1}));
      if (sketch[z][x] == '=') Squares.back()->AddComponent<NavArea>()->Name = "Crossing";
    }
  }
}

int SketchedGround::Bake() {
  auto objects = Squares;
  objects.push_back(Extras);
  return Surface->Bake(objects);
}

bool SketchedGround::HasSquareAt(Vec3 point) const {
  return std::ranges::any_of(Squares, [point](auto& square) {
    // Height is left out, and the edges belong to the square.
    Vec3 offset = glm::abs(square->GetTransform().Position() - point);
    return std::max(offset.x, offset.z) <= 0.5f;
  });
}

Ref<SceneObject> MakeFloor(Vec3 middle, Vec2 size) {
  auto floor = New<SceneObject>("Floor");
  floor->AddComponent<MeshFilter>()->Mesh = The<Assets>().Load<Mesh>("Quad");
  // The quad stands upright, so its size goes into x and y before the quarter turn lays it flat.
  floor->GetTransform().SetLocalScale({size, 1});
  PutIntoScene(floor, middle, FromEuler({90, 0, 0}));
  return floor;
}

}  // namespace engine
