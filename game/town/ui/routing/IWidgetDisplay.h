#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/streams/Dictionary.h"

namespace town {

// A screen, popup or part of the HUD, as the router shows and hides it. Its owner adds it to the table of widgets and
// routes its id; nobody but the router calls these.
class IWidgetDisplay {
 public:
  using Callback = std::function<void()>;

  virtual ~IWidgetDisplay() = default;

  // Makes the view present, before it is shown.
  virtual void Enable() = 0;
  // Makes the view inactive and gives it its hidden look, after it was hidden.
  virtual void Disable() = 0;
  // These call back once, when the animation has ended. Input is locked until then.
  virtual void PlayShow(Callback onComplete) = 0;
  virtual void PlayHide(Callback onComplete) = 0;
  // Ends a running animation, so that its callback runs now.
  virtual void CompleteCurrentState() = 0;
  // The root of the view, by which the widgets are stacked.
  virtual Ref<SceneObject> ViewObject() const = 0;
};

// The widgets of a scene by their ids.
using WidgetTable = Dictionary<std::string, Ref<IWidgetDisplay>>;

}  // namespace town
