/*
 * Owns the scenes and times the beginning and end of what is in them. The frame loop calls
 * StartNewComponents at the start of a frame and EndTheDestroyed at its clean-up; both work off
 * queues kept here. Searches run through VisitObjects, which takes the scenes in the order they
 * were added, then the kept one, until a visitor answers false.
 */
#include "engine/scene/World.h"

#include "engine/base/Failure.h"
#include "engine/frame/FrameLoop.h"
#include "engine/scene/ForEachBelow.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"

namespace engine {

World::World() : _kept(New<Scene>("Kept")) {
  auto& frames = The<FrameLoop>();
  frames.Always(FramePhase::Start, [this] { StartNewComponents(); });
  frames.Always(FramePhase::CleanUp, [this] { EndTheDestroyed(); });
  // Gives ActiveScene something to return from the beginning.
  _active = AddScene("Empty");
}

World::~World() = default;

// Scenes go in reverse order of their coming, the kept one last. RemoveScene gets a reference of
// its own, because one into _scenes would be lost by the erasing.
void World::OnGameEnds() {
  while (!_scenes.empty()) RemoveScene(Ref(_scenes.back()));
  _kept->Unload();
}

Ref<Scene> World::AddScene(std::string path) { return _scenes.emplace_back(New<Scene>(std::move(path))); }

void World::RemoveScene(const Ref<Scene>& scene) {
  // Taken off the list first, so that a search made during Unload no longer enters this scene.
  std::erase(_scenes, scene);
  scene->Unload();
}

Scene& World::ActiveScene() const { return *_active; }

Scene& World::KeptScene() const { return *_kept; }

void World::SetActiveScene(const Ref<Scene>& scene) {
  if (std::ranges::find(_scenes, scene) == _scenes.end()) throw ArgumentError("Only a loaded scene can be active");
  _active = scene;
}

Ref<SceneObject> World::FindTagged(std::string_view tag) const {
  return FindObject([tag](const SceneObject& object) { return object.Tag() == tag; });
}

Ref<SceneObject> World::FindNamed(std::string_view name) const {
  return FindObject([name](const SceneObject& object) { return object.Name() == name; });
}

namespace {

// Stops when the visitor answers false.
bool VisitSubtree(SceneObject& top, World::Including including, const std::function<bool(SceneObject&)>& visitor) {
  bool goesOn = true;
  ForEachBelow(top.GetTransform(), [&](SceneObject& object) {
    // An inactive object answers false but leaves goesOn alone, so it doesn't end the search; only
    // the visitor can do that.
    if (!goesOn || (including == World::Including::Active && !object.IsActiveInScene())) return false;
    return goesOn = visitor(object);
  });
  return goesOn;
}

}  // namespace

void World::VisitObjects(Including including, const std::function<bool(SceneObject&)>& visitor) const {
  auto visitScene = [&](const Scene& scene) {
    for (auto& root : scene.Roots()) {
      if (!VisitSubtree(*root, including, visitor)) return false;
    }
    return true;
  };
  for (auto& scene : _scenes) {
    if (!visitScene(*scene)) return;
  }
  // Reached only if no visitor stopped earlier, so a match in a loaded scene wins over one in the
  // kept scene.
  visitScene(*_kept);
}

void World::Visit(Including including, const std::function<bool(Component&)>& visitor) const {
  VisitObjects(including, [&](SceneObject& object) {
    for (auto& component : object.Components()) {
      if (!visitor(*component)) return false;
    }
    return true;
  });
}

Ref<SceneObject> World::FindObject(const std::function<bool(const SceneObject&)>& matches) const {
  Ref<SceneObject> found;
  VisitObjects(Including::Active, [&](SceneObject& object) {
    if (matches(object)) found = &object;
    return !found;
  });
  return found;
}

void World::StartNewComponents() {
  // Starting one may bring forth others, which start in the same frame.
  for (size_t i = 0; i < _starting.size(); ++i) {
    // The copy holds the component during Start, even if the list grows and moves its elements.
    // For the same reason the loop counts by index.
    if (Ref<Component> component = _starting[i]) component->Start();
  }
  _starting.clear();
}

void World::EndTheDestroyed() {
  _dead.clear();
  // The queue is emptied before the loop, so whatever is queued while it runs waits for the next
  // clean-up.
  for (auto& component : std::exchange(_endingComponents, {})) {
    if (component) component->Owner().Remove(*component);
  }
  for (auto& object : std::exchange(_endingObjects, {})) {
    if (object) object->DestroyNow();
  }
  // Lets go of what was handed to KeepUntilFrameEnds while the two loops ran.
  _dead.clear();
}

void World::KeepUntilFrameEnds(std::vector<Ref<SceneObject>> dead) {
  _dead.insert(_dead.end(), std::make_move_iterator(dead.begin()), std::make_move_iterator(dead.end()));
}

}  // namespace engine
