#pragma once

#include "engine/streams/Dictionary.h"
#include "engine/streams/Property.h"

namespace engine {
class Transform;
}

namespace minigames::frame {

// A part of a game's screen, as the router brings it in and out. The game adds it to its table and routes its id;
// nobody but the router calls these.
class IWidget {
 public:
  using Callback = std::function<void()>;

  virtual ~IWidget() = default;

  // These call back when the animation has ended, unless the other one or `Disable` has come before.
  virtual void Show(Callback onComplete) = 0;
  virtual void Hide(Callback onComplete) = 0;
  // Makes the view present, and takes it away.
  virtual void Enable() = 0;
  virtual void Disable() = 0;
  virtual Transform& ViewTransform() const = 0;
  // How much of it is there: from 0, hidden, to 1. What is blurred behind it goes along.
  virtual Ref<ReadOnlyProperty<float>> Blend() const = 0;
};

// The widgets of a game by their ids.
using WidgetTable = Dictionary<std::string, Ref<IWidget>>;

}  // namespace minigames::frame
