/*
 * Takes over the region map's camera: it removes the other cameras, collects the needed parts from
 * the object that the content supplies, and wires them to the streams in the context. The cleanup
 * must come before the content is asked for its camera, because it spares none that it finds.
 * Control and navigation are enabled last, when both have been initialised.
 */
#include "game/legacy/camera/CameraEntity.h"

#include "engine/base/WeakRef.h"
#include "engine/draw/BlurSource.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/core/view/Gesture.h"
#include "game/legacy/camera/CameraControl.h"
#include "game/legacy/camera/CameraNavigation.h"
#include "game/legacy/camera/FogFeature.h"
#include "game/legacy/camera/IClickableView.h"
#include "game/legacy/camera/ITouchInput.h"
#include "game/legacy/camera/InputEntity.h"
#include "game/legacy/camera/LockFilterManager.h"

namespace legacy {

namespace {

template <class T>
Ref<T> PartOf(const SceneObject& camera) {
  // A missing part ends the construction with its name in the message, before anything is wired to
  // it.
  auto part = camera.GetComponent<T>();
  if (!part) throw NullReference(fmt::format("The camera lacks its {}", ShortTypeName(typeid(T))));
  return part;
}

// It comes beside no other, be it only for this frame.
void DestroyOtherCameras() {
  for (auto& camera : The<World>().FindAll<Camera>()) {
    camera->Owner().SetActive(false);
    camera->Owner().Destroy();
  }
}

}  // namespace

CameraEntity::CameraEntity(Ctx ctx) {
  DestroyOtherCameras();
  auto& camera = ctx.CameraContent->Get()->Owner();
  _navigation = PartOf<CameraNavigation>(camera);
  _control = PartOf<CameraControl>(camera);
  _touchInput = PartOf<ITouchInput>(camera);
  _blurImageSource = PartOf<BlurSource>(camera);

  // As long as there is this camera, a thumb on a button is in the way of no sheet.
  The<TouchInfo>().TouchCount = [map = WeakRef(_touchInput)] {
    // The weak reference keeps this shared function from holding on to the touch input. Once that
    // is gone, the plain count of touches applies again.
    auto touches = map.Lock();
    return touches ? touches->SceneTouchCount() : The<Input>().TouchCount();
  };
  AddInput(ctx);
  _navigation->Init({ctx.DragBoundsSettings, ctx.CameraNavigationInteracting});
  // `Init` has just subscribed the navigation to the same property, so new bounds reach it through
  // there.
  AddTo(this, ctx.OpenedRegions->Subscribe([settings = ctx.DragBoundsSettings](auto& openedRegions) {
    settings->Set(CameraDragBoundsSettings::For(openedRegions));
  }));
  AddTo(this, New<FogFeature>({_navigation}));
  _control->SetEnabled(true);
  _navigation->SetEnabled(true);
}

void CameraEntity::AddInput(const Ctx& ctx) {
  // Both groups go to the lock manager and to the input entity. Sharing them is what lets a lock
  // set by the control hold back taps and holds.
  auto clickFilters = New<FilterGroup>(), holdFilters = New<FilterGroup>();
  _control->Init(New<LockFilterManager>({clickFilters, holdFilters}));
  AddTo(this, New<InputEntity>({
                  .CameraContent = ctx.CameraContent,
                  .Touch = _touchInput,
                  .SceneClickableMask = SceneClickableMask,
                  .ClickFilters = clickFilters,
                  .HoldFilters = holdFilters,
                  .SceneClick = ctx.TapPerform,
                  .SceneHold = ctx.HoldPerform,
                  .BeginDragOrZoom = ctx.BeginDragOrZoom,
                  .OnTap = ctx.OnTap,
              }));
  AddTo(this, ctx.TapPerform->Subscribe([](const Ref<Object>& tapped) {
    // `typeid` on a dereferenced object names its actual class, not `Object`.
    auto& thing = *tapped;
    Log::Info("Tapped a {}", ShortTypeName(typeid(thing)));
    if (auto view = tapped.As<IClickableView>()) view->Click();
  }));
}

}  // namespace legacy
