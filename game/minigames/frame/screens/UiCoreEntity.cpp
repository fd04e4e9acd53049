/*
 * Builds the canvases of a game's interface and wires the optional sky, blur and snapshot parts to
 * the router. The router talks to them through a shared blur value, a backplate switch and two
 * commands, which exist whether or not the features are on. When the camera's pixel size changes,
 * the router is told to take its snapshots again, with the backplate switched off meanwhile.
 */
#include "game/minigames/frame/screens/UiCoreEntity.h"

#include "engine/assets/Assets.h"
#include "engine/draw/BlurSource.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/streams/Timers.h"
#include "game/minigames/frame/screens/BackplateEntity.h"
#include "game/minigames/frame/screens/SnapshotEntity.h"

namespace minigames::frame {

namespace {

template <class T>
Ref<T> Add(std::string_view templateName) {
  return Instantiate(The<Assets>().Load<T>(fmt::format("minigames/screens/{}", templateName)));
}

}  // namespace

UiCoreEntity::UiCoreEntity(Ctx ctx) {
  auto& camera = ctx.Camera;
  camera->CullingMask = LayerMask::All();
  _uiCanvas = Add<Canvas>("UiCanvas");
  // Whatever is in this list when the snapshot part is made gets into the pictures, so the
  // backplate's canvas has to be added before that.
  std::vector overlays{_uiCanvas};
  if (ctx.Features.Sky) {
    _skyCanvas = Add<Canvas>("SkyCanvas");
    _skyCanvas->SetCamera(camera);
    // One unit inside the far plane: behind the scene, yet not clipped. With a far clip of 100
    // that is 99.
    _skyCanvas->SetPlaneDistance(camera->FarClip - 1);
  }

  auto blurBlend = AddTo(this, New<Property<float>>());
  if (ctx.Features.Blur) {
    auto view = Add<BackplateView>("Backplate");
    overlays.push_back(view->Canvas);
    AddTo(this, New<BackplateEntity>({.BackplateView = view,
                                      .BlurSource = camera->Owner().GetOrAddComponent<BlurSource>(),
                                      .BlurBlend = blurBlend,
                                      .Enabled = _isBackplateEnabled}));
  }

  auto takeSnapshot = AddTo(this, New<Command<SnapshotOptions>>());
  auto releaseSnapshot = AddTo(this, New<Command<>>());
  if (ctx.Features.Snapshot) {
    AddTo(this, New<SnapshotEntity>({.View = Add<SnapshotView>("Snapshot"),
                                     .OverlayCanvases = overlays,
                                     .Camera = camera,
                                     .TakeSnapshot = takeSnapshot,
                                     .ReleaseSnapshot = releaseSnapshot}));
  }

  _router = AddTo(this, New<Router>({.WidgetsMap = ctx.WidgetsMap,
                                     .Route = ctx.Route,
                                     .Undo = ctx.Undo,
                                     .TakeSnapshot = takeSnapshot,
                                     .ReleaseSnapshot = releaseSnapshot,
                                     .BackplateBlurBlend = blurBlend,
                                     .BackplateEnabled = _isBackplateEnabled}));
  auto sizeOf = [](auto& camera) { return camera.PixelSize(); };
  // The first value is the size at the start, not a change.
  AddTo(this, EveryValueChanged(camera, sizeOf).Skip(1).Subscribe([this] { OnScreenResized(); }));
}

void UiCoreEntity::OnScreenResized() {
  // The last blur would be on the new pictures.
  bool wasEnabled = _isBackplateEnabled->Value();
  _isBackplateEnabled->Set(false);
  _router->RetakeSnapshots();
  // The former value goes back rather than `true`, so a backplate that was off stays off.
  _isBackplateEnabled->Set(wasEnabled);
}

}  // namespace minigames::frame
