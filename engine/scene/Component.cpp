/*
 * Takes a component through its life: awake once, then running and resting as often as it is
 * switched, then ended and buried. Run subscribes the frame hooks that its type overrides and
 * queues the first start; Rest disposes whatever was to last until disabled. Hooks run inside
 * LogFailures, and the flags are set before them, so a hook that switches its own component finds
 * the state already up to date.
 */
#include "engine/scene/Component.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/frame/FrameLoop.h"
#include "engine/scene/Register.h"
#include "engine/scene/World.h"

namespace engine {

int NextInstanceId() {
  static std::atomic<int> last = 0;
  return ++last;
}

COMPONENT(Component)

Component::Component() : _instanceId(NextInstanceId()) {}

Component::~Component() {
  MarkGone();
  // One that never lived in a scene may still have been subscribed to something.
  DisposeLastFirst(std::move(_untilDisabled));
}

SceneObject& Component::Owner() const {
  if (!_owner) throw NullReference(fmt::format("{} is not part of a scene object", ShortTypeName(typeid(*this))));
  return *_owner;
}

Transform& Component::GetTransform() const { return Owner().GetTransform(); }

const ComponentType& Component::Type() const {
  if (!_type) _type = ComponentType::Find(typeid(*this));
  if (!_type) throw InvalidOperation(fmt::format("{} lacks its line COMPONENT", ShortTypeName(typeid(*this))));
  return *_type;
}

void Component::SetEnabled(bool enabled) {
  if (_isEnabled == enabled) return;
  _isEnabled = enabled;
  // Before waking only the wish is noted; Run reads it later.
  if (!_isAwake) return;
  enabled ? Run() : Rest();
}

void Component::Destroy() { The<World>()._endingComponents.push_back(this); }

void Component::Wake() {
  if (std::exchange(_isAwake, true)) return;
  LogFailures([this] { OnAwake(); });
}

void Component::Run() {
  if (_isRunning || !_isEnabled || !_owner || !_owner->IsActiveInScene()) return;
  _isRunning = true;
  // Reads the cached type instead of calling Type(), which would throw for an unregistered kind.
  if (_type && _type->HasFixedUpdate) FollowFrames(FramePhase::FixedUpdate, &Component::OnFixedUpdate);
  if (_type && _type->HasUpdate) FollowFrames(FramePhase::Update, &Component::OnUpdate);
  if (_type && _type->HasLateUpdate) FollowFrames(FramePhase::LateUpdate, &Component::OnLateUpdate);
  LogFailures([this] { OnEnable(); });
  if (!_hasStarted) The<World>()._starting.push_back(this);
}

void Component::Rest() {
  if (!std::exchange(_isRunning, false)) return;
  // Taken out before the hook, so that what OnDisable adds, or subscribes by enabling the
  // component again, is not disposed with the old items.
  auto ending = std::exchange(_untilDisabled, {});
  LogFailures([this] { OnDisable(); });
  DisposeLastFirst(std::move(ending));
}

void Component::End() {
  if (_isAwake) LogFailures([this] { OnDestroy(); });
  // Closed first: from here on KeepUntilDisabled passes items on to this list instead of filling
  // the one that is being emptied.
  _untilDestroyed.Close();
  DisposeLastFirst(std::move(_untilDisabled));
  LogFailures([this] { _untilDestroyed.DisposeAll(); });
  MarkEnded();
}

void Component::LetGo() {
  VisitReferences(this, TellFields<Component>,
                  [](void* reference, const ReferenceType& type) { type.Set(reference, nullptr); });
}

void Component::Bury() {
  MarkDestroyed();
  _owner = nullptr;
}

void Component::Start() {
  // Asks whether it runs first, so that a call while resting does not use up the only start.
  if (!_isRunning || std::exchange(_hasStarted, true)) return;
  LogFailures([this] { OnStart(); });
}

void Component::KeepUntilDisabled(Ref<IDisposable> item) {
  // It will never be disabled again, so the item comes too late.
  if (_untilDestroyed.IsClosed()) return _untilDestroyed.Add(std::move(item), typeid(*this));
  // Clears out spent items only when the list is full. If 8 of 8 are still in use, room is made
  // for 16, so the search stays rare.
  if (_untilDisabled.size() == _untilDisabled.capacity()) {
    std::erase_if(_untilDisabled, [](auto& earlier) { return !earlier || earlier->IsSpent(); });
    _untilDisabled.reserve(2 * _untilDisabled.size());
  }
  _untilDisabled.push_back(std::move(item));
}

void Component::FollowFrames(FramePhase phase, void (Component::*hook)()) {
  AddUntilDisabled(The<FrameLoop>().On(phase, [this, hook] {
    Start();
    // OnStart may have switched the component off, so this is asked again after it.
    if (_isRunning) (this->*hook)();
  }));
}

}  // namespace engine
