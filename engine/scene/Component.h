#pragma once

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

  // Removes this component alone from its object at the end of the frame.
  void Destroy();

 protected:
  Component();

 private:
  friend class SceneObject;
  friend class World;

  void Wake();
  void Run();
  void Rest();
  void Start();
  void End();
  void Bury();
  void FollowFrames(FramePhase phase, void (Component::*hook)());

  SceneObject* _owner = nullptr;
  const ComponentType* _type = nullptr;
  int _instanceId;
  bool _isEnabled = true;
  bool _isAwake = false;
  bool _isRunning = false;
  bool _hasStarted = false;
  std::vector<Ref<Listening>> _frames;
};

}  // namespace engine
