/*
 * Sets up tap, drag and hold recognition on the same input actions, each with its own filters and
 * event. All three ask one finder what lies under a screen position, through a callback into this
 * entity.
 */
#include "game/town/input/InputsEntity.h"

#include "engine/draw/Camera.h"
#include "game/content/TemplateContent.h"
#include "game/town/input/GestureLogic.h"

namespace town {

namespace {

InteractableFinder FinderFor(const Ref<Camera>& camera, const InputConfig& config) {
  // Thrown while the finder is initialised, before any gesture logic exists.
  if (!camera) throw NullReference("Camera is null");
  return {"InputsEntity", content::AsInstanceContent(camera), config.InteractMask, config.RaycastBufferSize};
}

}  // namespace

InputsEntity::InputsEntity(Ctx ctx) : _finder(FinderFor(ctx.Camera, *ctx.Config)) {
  auto getData = [this](Vec2 screenPos) { return GetInteractData(screenPos); };
  auto& actions = ctx.Tovnik2InputActions;
  AddTo(this, New<TapInputLogic>({actions, getData, ctx.ClickFilters, ctx.ClickEvent}));
  AddTo(this,
        New<DragInputLogic>(DragInputLogic::Ctx{actions, getData, ctx.DragFilters, ctx.DragEvent}, ctx.DragEnabled));
  AddTo(this, New<HoldInputLogic>({actions, getData, ctx.HoldFilters, ctx.HoldEvent}));
}

TouchedObjects InputsEntity::GetInteractData(Vec2 screenPos) {
  TouchedObjects objects;
  // Keeps the finder's order, as DragInputLogic takes the first entry.
  for (auto& interactable : _finder.FindAt(screenPos)) objects.push_back(interactable->InteractData());
  return objects;
}

}  // namespace town
