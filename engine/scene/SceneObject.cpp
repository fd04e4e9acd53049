/*
 * Joins components to objects and decides when they wake, rest and end. `_isActiveInScene` holds
 * the state of each object; `RefreshActivity` first brings the flags of whole subtrees up to date
 * and only then calls into components. `DestroyNow` likewise takes a subtree through one stage
 * after another. Hooks can run any code, even change the objects at hand, so the loops around them
 * check again or go by index.
 */
#include "engine/scene/SceneObject.h"

#include "engine/base/Failure.h"
#include "engine/base/ScratchList.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"

namespace engine {

SceneObject::SceneObject(std::string name) : SceneObject(std::move(name), New<Transform>()) {}

// `_transform` is a bare pointer; the object owns the transform through the first entry of
// `_components`. It has to be set before `Attach`, which already calls it.
SceneObject::SceneObject(std::string name, Ref<Transform> transform)
    : _name(std::move(name)), _instanceId(NextInstanceId()), _transform(&*transform) {
  Attach(transform);
}

SceneObject::SceneObject(std::string name, const ComponentType& transform)
    : SceneObject(std::move(name), Adopt(static_cast<Transform*>(transform.Make()))) {}

SceneObject::~SceneObject() {
  for (auto& component : _components) {
    // Components that `DestroyNow` has ended are passed over. Those of an object that is simply
    // let go, such as an unused copy, are buried here without `Rest` or `End`.
    if (component) component->Bury();
  }
}

void SceneObject::SetActive(bool active) {
  if (_isActive == active) return;
  _isActive = active;
  ScratchList<Ref<SceneObject>> subtree;
  subtree.push_back(this);
  RefreshActivity(subtree);
  if (auto* parent = _transform->Parent()) parent->OnChildrenChanged();
}

// Only a top object has `_rootOf` set, so the answer is looked up at the root.
Scene* SceneObject::GetScene() const { return _transform->Root().Owner()._rootOf; }

Ref<Component> SceneObject::AddComponent(const ComponentType& type) {
  auto component = Adopt(type.Make());
  component->_type = &type;
  Attach(component);
  return component;
}

Object* SceneObject::FindPart(const Target& target) {
  if (target.Cast(this)) return this;
  for (auto& component : _components) {
    if (target.Cast(component.Get())) return component.Get();
  }
  return nullptr;
}

void SceneObject::Attach(const Ref<Component>& component) {
  component->_owner = this;
  _components.push_back(component);
  _transform->OnComponentsChanged();
  // In a sleeping object the component waits for `RefreshActivity`, which wakes it along with the
  // rest.
  if (!_isActiveInScene) return;
  component->Wake();
  component->Run();
}

void SceneObject::Remove(Component& component) {
  if (component.IsDestroyed() || component._owner != this) return;
  if (&component == _transform) throw InvalidOperation("An object can't be without its transform");
  component.Rest();
  component.End();
  component.LetGo();
  // Keeps the component in memory while its entry is erased. A `Ref` to something destroyed counts
  // as empty, so the entry is found by `Identity`.
  Ref<Component> ended = &component;
  component.Bury();
  std::erase_if(_components, [&](auto& other) { return other.Identity() == ended.Identity(); });
  _transform->OnComponentsChanged();
}

bool SceneObject::ShouldBeActive() const {
  if (!_isActive) return false;
  auto* parent = _transform->Parent();
  // Without a parent, only being at the top of a scene counts, so loose objects and templates
  // sleep whatever `_isActive` says.
  return parent ? parent->Owner()._isActiveInScene : _rootOf != nullptr;
}

void SceneObject::RefreshActivity(const std::vector<Ref<SceneObject>>& subtrees) {
  ScratchList<Ref<Component>> woken, resting;
  for (auto& object : subtrees) {
    bool isActive = object->ShouldBeActive();
    // Subtrees that are already in line are left out, so their hooks are not called a second time.
    if (isActive != object->_isActiveInScene) object->ChangeActivity(isActive, isActive ? woken : resting);
  }
  for (auto& component : resting) component->Rest();
  // A hook may have put its object, or others, to sleep again.
  auto isStillActive = [](auto& component) { return component && component->_owner->_isActiveInScene; };
  for (auto& component : woken) {
    // Asked before each call: if the `OnAwake` of a parent switches a child off, the child is not
    // woken here, nor run below unless it is active again by then.
    if (isStillActive(component)) component->Wake();
  }
  for (auto& component : woken) {
    if (isStillActive(component)) component->Run();
  }
}

void SceneObject::ChangeActivity(bool isActive, std::vector<Ref<Component>>& changed) {
  _isActiveInScene = isActive;
  changed.insert(changed.end(), _components.begin(), _components.end());
  for (auto& child : _transform->_children) {
    // A child that is switched off itself was inactive before and remains so, with all that is
    // below it, whatever happens above.
    if (child->_isActive) child->ChangeActivity(isActive, changed);
  }
}

// Only puts the object on a list of the world; until that is worked off, it lives on as before.
void SceneObject::Destroy() { The<World>()._endingObjects.push_back(this); }

void SceneObject::DestroyNow() {
  if (IsDestroyed()) return;
  std::vector<Ref<SceneObject>> subtree;
  CollectSubtree(subtree);

  // Comes before any hook, so that a component added by one is not woken in an object that is
  // going.
  for (auto& object : subtree) object->_isActiveInScene = false;
  auto forAll = [&](auto&& act) {
    for (auto& object : subtree) {
      // By index and with the size read anew, because a hook may add components and so move the
      // vector's storage.
      for (size_t i = 0; i < object->_components.size(); ++i) act(*object->_components[i]);
    }
  };
  forAll([](Component& component) { component.Rest(); });
  forAll([](Component& component) { component.End(); });

  // Comes after `Rest` and `End`, so these still find the object in its old place.
  _transform->LeaveParent();
  forAll([](Component& component) { component.LetGo(); });
  forAll([](Component& component) { component.Bury(); });
  for (auto& object : subtree) {
    object->_transform->_children.clear();
    object->MarkDestroyed();
  }
  // A component may be ending its own object right now, so what is dead stays in memory until the frame is over.
  The<World>().KeepUntilFrameEnds(std::move(subtree));
}

// Counts the references that the subtree itself accounts for and compares them with the real
// count. A component in its object's list that one sibling refers to has 2 known ones; a count of
// 3 means that someone outside holds it.
bool SceneObject::IsInUse() {
  std::vector<Ref<SceneObject>> subtree;
  CollectSubtree(subtree);
  std::unordered_map<const Object*, uint32_t> known;
  for (auto& object : subtree) {
    // One is its owner's, the other one is here.
    known[object.Get()] += 2;
    for (auto& component : object->_components) {
      ++known[component.Get()];
      VisitReferences(component.Get(), TellFields<Component>,
                      [&](void* reference, const ReferenceType& type) { ++known[type.Get(reference)]; });
    }
  }
  auto isInUse = [&](auto& part) { return part->ReferenceCount() > known[part.Get()]; };
  return std::ranges::any_of(
      subtree, [&](auto& object) { return isInUse(object) || std::ranges::any_of(object->_components, isInUse); });
}

// Parents come before their children, which sets the order of the hooks in `DestroyNow`.
void SceneObject::CollectSubtree(std::vector<Ref<SceneObject>>& objects) {
  objects.push_back(this);
  for (auto& child : _transform->_children) child->CollectSubtree(objects);
}

}  // namespace engine
