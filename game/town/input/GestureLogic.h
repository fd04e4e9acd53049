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
  bool PublishIfAccepted(const Interaction& interaction) const {
    bool isAccepted = _ctx.Filters->Filter(interaction.Data);
    if (isAccepted) _ctx.Event->Execute(interaction);
    return isAccepted;
  }

  const Ctx _ctx;
};

// A finger that lets go soon, near where it came down, and was alone on the screen.
class TapInputLogic final : public GestureLogic<ClickInteraction> {
 public:
  static constexpr float TapRadius = 20;

  // `missed` hears of the taps that found nothing, or nothing that may react. It may be missing.
  TapInputLogic(Ctx ctx, Ref<Command<Vec2>> missed);

 private:
  void OnReleased();

  Ref<Command<Vec2>> _missed;
  std::optional<Vec2> _startPos;
};

// A finger that comes down on something while dragging is enabled, until it lets go or that changes. One that is
// already there by then, as it has held a building until that could be moved, drags on without letting go.
class DragInputLogic final : public GestureLogic<DragInteraction> {
 public:
  DragInputLogic(Ctx ctx, Ref<ReadOnlyProperty<bool>> enabled);

 private:
  void Start();
  void Follow();
  void Cancel(Vec2 position);

  Ref<ReadOnlyProperty<bool>> _enabled;
  // Where the finger came down that is on the scene now, unless there was nothing.
  std::optional<Vec2> _pressedAt;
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
