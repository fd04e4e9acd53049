/*
 * Each time its switch is set, makes copies of one ball and puts them at random points of the
 * given meshes.
 */
#include "game/tools/trials/TestScatter.h"

#include "engine/random/Random.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/core/geometry/MeshTools.h"

namespace tools {

COMPONENT(TestScatter)

void TestScatter::Fields(engine::Fields& f) {
  f("Test", _test);
  f("Count", _count);
  f("Meshes", _meshes);
  f("Ball", _ball);
}

void TestScatter::OnUpdate() {
  if (!std::exchange(_test, false)) return;
  for (int i = 0; i < _count; ++i) {
    // A mesh is drawn anew for each ball without regard to its size, so small ones get as many
    // chances as large ones.
    auto& mesh = _meshes[size_t(The<Random>().Int(0, int(_meshes.size())))];
    auto ball = Instantiate(_ball);
    ball->GetTransform().SetLocalScale(Vec3(0.12f));
    ball->GetTransform().SetPosition(core::MeshTools::GetRandomPoint(*mesh, 0.1f));
  }
}

}  // namespace tools
