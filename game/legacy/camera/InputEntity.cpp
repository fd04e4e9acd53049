/*
 * Builds one action map and hangs three recognisers on it, for taps, holds and drags, each of
 * which judges the same press by its own rules. Taps and holds pass through a scene logic that
 * finds what lies under the finger, and reach the context's commands only if their filter group
 * agrees. A drag just calls back.
 */
#include "game/legacy/camera/InputEntity.h"

#include "engine/assets/Assets.h"
#include "game/core/input/InputUtils.h"
#include "game/core/input/SceneClickLogic.h"
#include "game/legacy/camera/PressInput.h"

namespace legacy {

InputEntity::InputEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto actions = AddTo(this, New<ActionMap>(The<Assets>().Load<ActionMapSettings>("input/RegionMapActions")));
  actions->Enable();
  AddTap(actions);
  AddHold(actions);
  auto drag = AddTo(this, New<DragInput>(actions, _ctx.Touch));
  AddTo(this, drag->Performed().Subscribe([this] { TryInvoke(_ctx.BeginDragOrZoom); }));
}

void InputEntity::AddTap(const Ref<ActionMap>& actions) {
  auto tap = AddTo(this, New<TapInput>(actions, _ctx.Touch));
  // The recogniser gives up once a press has lasted more than 0.2 seconds, so this can come while
  // the finger is still down.
  AddTo(this, tap->Canceled().Subscribe([this](Vec2 position) { _ctx.OnTap->Set(position); }));
  auto clicked = AddTo(this, New<Command<InteractData>>());
  AddTo(this, New<SceneClickLogic>({
                  .ClickPerformed = tap->Performed(),
                  .ClickEvent = clicked,
                  .CameraContent = _ctx.CameraContent,
                  .Mask = _ctx.SceneClickableMask,
                  .RaycastBufferSize = 5,
              }));
  AddTo(this, clicked->Subscribe([this](const InteractData& data) {
    // One object is chosen before the filter is asked, so if that one is refused, the tap is lost
    // and doesn't fall through to the things behind it.
    auto object = InputUtils::LowestInOrder(data.Objects);
    if (_ctx.ClickFilters->Filter(object)) _ctx.SceneClick->Execute(object);
  }));
}

void InputEntity::AddHold(const Ref<ActionMap>& actions) {
  auto hold = AddTo(this, New<HoldInput>(actions, _ctx.Touch));
  auto held = AddTo(this, New<Command<HoldEvent>>());
  AddTo(this, New<SceneHoldLogic>({
                  .HoldStarted = hold->Started(),
                  .HoldCanceled = hold->Canceled(),
                  .HoldPerformed = hold->Performed(),
                  .HoldEvent = held,
                  .CameraContent = _ctx.CameraContent,
                  .Mask = _ctx.SceneClickableMask,
              }));
  AddTo(this, held->Subscribe([this](const HoldEvent& event) {
    if (_ctx.HoldFilters->Filter(event.Data)) _ctx.SceneHold->Execute(event);
  }));
}

}  // namespace legacy
