#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace engine {
class Transform;
}

namespace ui::zorvik {

enum class ContainerState : uint8_t { Hidden, Shown, Show, Hide };
BOOST_DESCRIBE_ENUM(ContainerState, Hidden, Shown, Show, Hide)

// By these a container is shown and hidden, and tells what becomes of it.
class ContainerControls final : public BaseDisposable {
 public:
  using Callback = std::function<void()>;

  explicit ContainerControls(Ref<ReadOnlyProperty<float>> hideToShow) : HideToShow(std::move(hideToShow)) {}

  // Whether its object is active.
  const Ref<Property<bool>> Enabled = AddTo(this, New<Property<bool>>(true));
  // They call back when it has arrived.
  const Ref<Command<Callback>> Show = AddTo(this, New<Command<Callback>>());
  const Ref<Command<Callback>> Hide = AddTo(this, New<Command<Callback>>());
  // The player pulls it down, and it is on its way.
  const Ref<Command<>> Close = AddTo(this, New<Command<>>());
  const Ref<Property<ContainerState>> State = AddTo(this, New<Property<ContainerState>>(ContainerState::Hidden));
  // Where it is: from 0, hidden, to 1.
  const Ref<ReadOnlyProperty<float>> HideToShow;
  // Whether it can be touched.
  const Ref<Property<bool>> Interactable = AddTo(this, New<Property<bool>>(true));
};

// Something that widgets are put on and that comes and goes with them.
class IWidgetContainer {
 public:
  virtual ~IWidgetContainer() = default;
  virtual const Ref<ui::zorvik::ContainerControls>& Controls() const = 0;
  virtual const Ref<Transform>& ContainerTransform() const = 0;
  virtual const Ref<Transform>& WidgetRoot() const = 0;
};

}  // namespace ui::zorvik
