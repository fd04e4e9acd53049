#pragma once

#include "engine/canvas/Canvas.h"
#include "game/core/view/UiComponent.h"
#include "game/minigames/frame/routing/RouteSnapshot.h"

namespace config {
class ScreenRenderer;
}
namespace engine {
class RawImage;
}

namespace minigames::frame {

// Covers the scene with a picture.
class SnapshotView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<engine::Canvas> Canvas;
  Ref<RawImage> Image;
};

// Takes pictures of the scene with the interface on it, and shows the last one just before the scene.
class SnapshotEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<SnapshotView> View;
    // The interface.
    std::vector<Ref<Canvas>> OverlayCanvases;
    Ref<engine::Camera> Camera;
    Observable<SnapshotOptions> TakeSnapshot;
    Observable<> ReleaseSnapshot;
  };

  explicit SnapshotEntity(Ctx ctx);

 private:
  void OnDispose() override;
  void Take(const SnapshotOptions& options);
  void Release();
  // The scene with the interface, as it is now.
  Ref<RenderTexture> Render(int textureIndex);
  // Before everything that the camera sees.
  float PlaneDistance() const;

  Ctx _ctx;
  LayerMask _initialMask;
  std::array<Ref<config::ScreenRenderer>, 2> _renderers;
  IntVec2 _resolution{0, 0};
  std::vector<Ref<RenderTexture>> _shown;
};

}  // namespace minigames::frame
