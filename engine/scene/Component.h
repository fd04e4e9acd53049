#pragma once

#include "engine/base/Belongings.h"
#include "engine/base/CallbackList.h"
#include "engine/data/Fields.h"

namespace engine {

class SceneObject;
class Transform;
struct ComponentType;
enum class FramePhase;

// A new number for a scene object or component: unique in the process, never 0.
int NextInstanceId();

// A part of a scene object: what it looks like, what it reacts to, what it lets the game's logic reach. Views are
// components whose fields are set in scenes and templates.
//
// The `On...` hooks are public and called by the scene alone. `OnAwake` runs once, when the object first becomes
// active; `OnStart` once, before the first frame after that.
class Component : public Object {
 public:
  virtual void Fields(engine::Fields&) {}
  // Called when fields were set from data or from a template, to derive from them what needs deriving.
  virtual void OnFieldsSet() {}

  virtual void OnAwake() {}
  virtual void OnEnable() {}
  virtual void OnStart() {}
  virtual void OnFixedUpdate() {}
  virtual void OnUpdate() {}
  virtual void OnLateUpdate() {}
  virtual void OnDisable() {}
  virtual void OnDestroy() {}

  // The object that this is a part of.
  SceneObject& Owner() const;
  bool IsAttached() const { return _owner != nullptr; }
  Transform& GetTransform() const;

  bool IsEnabled() const { return _isEnabled; }
  void SetEnabled(bool enabled);
  // Enabled on an object that is active in its scene.
  bool IsRunning() const { return _isRunning; }

  // Unique among all scene objects and components, never 0.
  int InstanceId() const { return _instanceId; }

  // Registers something to be disposed when this is destroyed, or already when it is next disabled, and hands it back.
  // If it has been destroyed, it disposes the item and throws `ObjectDisposed`.
  template <class T>
  Ref<T> Add(Ref<T> item) {
    _untilDestroyed.Add(item, typeid(*this));
    return item;
  }
  template <class T>
  Ref<T> AddUntilDisabled(Ref<T> item) {
    KeepUntilDisabled(item);
    return item;
  }

  const ComponentType& Type() const;

  // Removes this component alone from its object at the end of the frame.
  void Destroy();

 protected:
  Component();
  ~Component() override;

 private:
  friend class ObjectCopier;
  friend class SceneObject;
  friend class World;

  void Wake();
  void Run();
  void Rest();
  void Start();
  void End();
  // Things in a scene refer to each other in circles, which would keep them in memory for ever.
  void LetGo();
  void Bury();
  void FollowFrames(FramePhase phase, void (Component::*hook)());
  void KeepUntilDisabled(Ref<IDisposable> item);

  SceneObject* _owner = nullptr;
  mutable const ComponentType* _type = nullptr;
  int _instanceId;
  bool _isEnabled = true;
  bool _isAwake = false;
  bool _isRunning = false;
  bool _hasStarted = false;
  std::vector<Ref<IDisposable>> _untilDisabled;
  Belongings _untilDestroyed;
};

// As with an entity: `AddTo(this, button->Clicked().Subscribe([this] {...}))` lasts until the component is destroyed.
template <class T>
Ref<T> AddTo(const Ref<Component>& owner, Ref<T> item) {
  if (!owner) ThrowOwnerless(item, typeid(Component));
  return owner->Add(std::move(item));
}

}  // namespace engine
