/*
 * Duplicates an object tree in two passes, then places the result. The first pass makes the
 * objects and components and notes the counterpart of each original in `_copies`; the second goes
 * through the fields of the new components and swaps references by that table. Up to then nothing
 * wakes, as the duplicate is in no scene; `PutIntoScene` is the step that can start its hooks.
 */
#include "engine/scene/Instantiate.h"

#include "engine/scene/Scene.h"
#include "engine/scene/World.h"

namespace engine {

// Copies one subtree. First all objects are there with their fields, then references among them are led to the copies.
class ObjectCopier {
 public:
  Ref<SceneObject> Copy(const SceneObject& original) {
    auto copy = CopyTree(original);
    for (auto* component : _components) {
      // Needs the finished table: a component near the top may refer to one far below that
      // `CopyTree` reaches only later.
      VisitReferences(component, TellFields<Component>, [this](void* reference, const ReferenceType& type) {
        auto copied = _copies.find(type.Get(reference));
        if (copied != _copies.end()) type.Set(reference, copied->second);
      });
    }
    // A loop of its own, so that a hook finds the references of all copied components already led
    // over, not just its own.
    for (auto* component : _components) component->OnFieldsSet();
    return copy;
  }

 private:
  Ref<SceneObject> CopyTree(const SceneObject& original) {
    auto& transform = original.GetTransform();
    auto copy = New<SceneObject>(original._name, transform.Type());
    copy->_tag = original._tag;
    copy->_layer = original._layer;
    copy->_isActive = original._isActive;
    _copies[&original] = copy.Get();

    for (auto& component : original._components) {
      bool isTransform = component.Get() == &transform;
      // The constructor has already made a transform of the right type, so this one is filled
      // instead of added.
      auto* copied = isTransform ? copy->_transform : copy->AddComponent(component->Type()).Get();
      copied->_isEnabled = component->_isEnabled;
      CopyFields(copied, component.Get(), TellFields<Component>);
      _copies[component.Get()] = copied;
      _components.push_back(copied);
    }
    for (auto& child : transform._children) {
      auto copiedChild = CopyTree(*child);
      copiedChild->_transform->_parent = copy->_transform;
      copy->_transform->_children.push_back(std::move(copiedChild));
    }
    return copy;
  }

  std::vector<Component*> _components;
  std::unordered_map<const Object*, Object*> _copies;
};

Ref<SceneObject> CopyObject(const SceneObject& original) { return ObjectCopier().Copy(original); }

void PutIntoScene(const Ref<SceneObject>& object, Transform* parent, Transform::Keep keep) {
  if (parent) {
    object->GetTransform().SetParent(parent, keep);
  } else {
    The<World>().ActiveScene().Add(object);
  }
}

void PutIntoScene(const Ref<SceneObject>& object, Vec3 position, Quat rotation, Transform* parent) {
  object->GetTransform().SetLocalPosition(position);
  object->GetTransform().SetLocalRotation(rotation);
  // Without a parent, local values are world values, so the place set above is the one that
  // `WorldPlace` keeps.
  PutIntoScene(object, parent, Transform::Keep::WorldPlace);
}

// Goes by position: the third component answers to the third. This holds only until components are
// added to or removed from either object, so ask before hooks of the copy can run.
Component& MatchingPart(const SceneObject& copy, const Component& part) {
  auto& parts = part.Owner().Components();
  return *copy.Components().at(size_t(std::ranges::find(parts, &part, &Ref<Component>::Get) - parts.begin()));
}

}  // namespace engine
