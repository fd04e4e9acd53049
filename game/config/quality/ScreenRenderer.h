#pragma once

#include "engine/base/Disposable.h"
#include "engine/math/Vector.h"

namespace engine {
class Camera;
class RenderTexture;
}  // namespace engine

namespace config {

// Takes pictures with a camera, away from the screen.
class ScreenRenderer final : public Object, public IDisposable {
 public:
  ScreenRenderer(Ref<Camera> camera, IntVec2 size);

  // What the camera sees now. The texture is the same each time.
  Ref<RenderTexture> Render();

  void Dispose() override { _texture = nullptr; }

 private:
  Ref<Camera> _camera;
  Ref<RenderTexture> _texture;
};

}  // namespace config
