/*
 * Draws one picture with a camera that may serve another target, by lending it this texture for a
 * single render and then putting its usual target back.
 */
#include "game/config/quality/ScreenRenderer.h"

#include "engine/base/Failure.h"
#include "engine/draw/Camera.h"

namespace config {

ScreenRenderer::ScreenRenderer(Ref<Camera> camera, IntVec2 size)
    : _camera(std::move(camera)), _texture(New<RenderTexture>(size)) {}

Ref<RenderTexture> ScreenRenderer::Render() {
  if (!_texture) throw ObjectDisposed("ScreenRenderer");
  auto usualTarget = std::exchange(_camera->Target, _texture);
  _camera->Render();
  _camera->Target = usualTarget;
  return _texture;
}

}  // namespace config
