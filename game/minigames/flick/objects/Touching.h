#pragma once

#include "engine/physics/Contacts.h"
#include "engine/physics/Trigger.h"
#include "engine/scene/SceneObject.h"

// Who it is that comes into a place or bumps into a thing. The callback gets its component of a type; whoever has none
// doesn't matter.
namespace minigames::flick {

template <class T, class Callback>
[[nodiscard]] Ref<IDisposable> WhenEntered(const Ref<Trigger>& place, Callback callback) {
  return place->Entered().Subscribe([callback](const Ref<Collider>& thing) {
    if (auto part = thing->Owner().GetComponent<T>()) callback(part);
  });
}

template <class T, class Callback>
[[nodiscard]] Ref<IDisposable> WhenLeft(const Ref<Trigger>& place, Callback callback) {
  return place->Left().Subscribe([callback](const Ref<Collider>& thing) {
    if (auto part = thing->Owner().GetComponent<T>()) callback(part);
  });
}

template <class T, class Callback>
[[nodiscard]] Ref<IDisposable> WhenBumped(const Ref<Contacts>& thing, Callback callback) {
  return thing->Begun().Subscribe([callback](const Contact& contact) {
    if (auto part = contact.Other->Owner().GetComponent<T>()) callback(part, contact.Point);
  });
}

template <class T>
std::vector<Ref<T>> AllInside(Trigger& place) {
  std::vector<Ref<T>> found;
  for (auto& thing : place.Inside()) {
    if (auto part = thing->Owner().GetComponent<T>()) found.push_back(part);
  }
  return found;
}

}  // namespace minigames::flick
