#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/FilterGroup.h"
#include "game/town/input/Interactions.h"
#include "game/town/input/Tovnik2InputActions.h"

namespace town {

// Recognises one kind of interaction with the first finger, and publishes it if the filters accept what was touched.
// A finger that comes down on the interface is none of its business.
template <class Interaction>
class GestureLogic : public BaseDisposable {
 public:
  struct Ctx {
    Ref<Tovnik2InputActions> Actions;
    std::function<TouchedObjects(Vec2 screenPos)> GetData;
    Ref<FilterGroup> Filters;
    Ref<Command<Interaction>> Event;
  };

 protected:
  explicit GestureLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  Vec2 Position() const { return _ctx.Actions->Position().Vector(); }
  void PublishIfAccepted(const Interaction& interaction) const {
    if (_ctx.Filters->Filter(interaction.Data)) _ctx.Event->Execute(interaction);
  }

  const Ctx _ctx;
};

// A finger that lets go soon, near where it came down, and was alone on the screen.
class TapInputLogic final : public GestureLogic<ClickInteraction> {
 public:
  static constexpr float TapRadius = 20;

  explicit TapInputLogic(Ctx ctx);

 private:
  void OnReleased();

  std::optional<Vec2> _startPos;
};

// A finger that comes down on something while dragging is enabled, until it lets go or that changes. Before it sets out
// it may turn out to be the first of a pinch.
class DragInputLogic final : public GestureLogic<DragInteraction> {
 public:
  static constexpr float StillRadius = 8;

  DragInputLogic(Ctx ctx, Ref<ReadOnlyProperty<bool>> enabled);

 private:
  void GoOn();
  void Follow(DragState state);
  void Cancel(Vec2 position);

  Ref<ReadOnlyProperty<bool>> _enabled;
  // Until it has set out.
  std::optional<Vec2> _startPos;
  bool _dragging = false;
};

// A finger that comes down on something and stays there, alone on the screen.
class HoldInputLogic final : public GestureLogic<HoldInteraction> {
 public:
  static constexpr float HoldRadius = 20;

  explicit HoldInputLogic(Ctx ctx);

 private:
  void Start();
  void Perform();
  void Cancel();

  Vec2 _startPos{0, 0};
  // Empty unless a hold is under way.
  TouchedObjects _startHoldData;
};

}  // namespace town
