/*
 * Holds the top objects of a scene, and wakes or destroys them together.
 */
#include "engine/scene/Scene.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace engine {

Scene::~Scene() {
  // An object may outlive its scene through other references and must not point back to it then.
  for (auto& root : _roots) root->_rootOf = nullptr;
}

void Scene::Add(const std::vector<Ref<SceneObject>>& objects) {
  for (auto& object : objects) {
    object->GetTransform().LeaveParent();
    object->_rootOf = this;
    _roots.push_back(object);
    object->GetTransform().OnParentChanged();
  }
  SceneObject::RefreshActivity(objects);
}

// Hooks may change the list meanwhile, so each round takes the last root anew and holds it with
// its own `Ref`.
void Scene::Unload() {
  while (!_roots.empty()) Ref(_roots.back())->DestroyNow();
}

}  // namespace engine
