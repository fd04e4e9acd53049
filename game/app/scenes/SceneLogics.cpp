/*
 * Keeps one maker for each scene name: registrations go into a shared table, and each
 * `SceneLogics` looks them up in its own copy.
 */
#include "game/app/scenes/SceneLogics.h"

namespace app {

bool SceneLogics::Register(std::string_view sceneName, Maker maker) {
  if (Registered().emplace(sceneName, std::move(maker)).second) return true;
  throw InvalidOperation(fmt::format("The scene {} has two logics", sceneName));
}

const SceneLogics::Maker& SceneLogics::MakerOf(std::string_view sceneName) const {
  auto maker = _makers.find(sceneName);
  if (maker == _makers.end()) throw InvalidOperation(fmt::format("Scene: {}", sceneName));
  return maker->second;
}

SceneLogics::Makers& SceneLogics::Registered() {
  // Made at the first call, since registrations run during static initialization, whose order
  // across files isn't fixed.
  static Makers makers;
  return makers;
}

}  // namespace app
