/*
 * Adds a pass that blurs the camera's picture into a half-size texture and publishes that to
 * shaders. The pass is made once and reads the feature's settings by reference, so changed
 * settings count from the next frame.
 */
#include "game/town/rendering/BlurFeature.h"

#include "engine/scene/Register.h"

namespace town {

RECORD(BlurFeature)

class BlurFeature::BlurPass final : public RenderPass {
 public:
  explicit BlurPass(const BlurConfig& config) : _config(config) {}

  void OnCameraSetup(const RenderTexture& picture) override {
    static const PropertyId CameraBlurTexture = "_CameraBlurTexture";
    // A picture one pixel wide or high would otherwise halve to 0.
    IntVec2 size = glm::max(picture.Size() / 2, IntVec2(1));
    _blurTexture->Resize(size);
    _tempTexture->Resize(size);
    The<GlobalValues>().SetTexture(CameraBlurTexture, _blurTexture);
  }

  void Execute(const RenderTexture& picture) override {
    // Shaders are given `_blurTexture` alone, so a result that ended in the other one is copied
    // over.
    if (!_config.Run(picture, *_blurTexture, *_tempTexture)) Blit(*_tempTexture, *_blurTexture);
    if (_config.ShowBlurredTexture) Blit(*_blurTexture, picture);
  }

 private:
  // That of the feature, which owns this.
  const BlurConfig& _config;
  Ref<RenderTexture> _blurTexture = New<RenderTexture>(IntVec2(1), "_CameraBlurTexture");
  Ref<RenderTexture> _tempTexture = New<RenderTexture>(IntVec2(1), "_tempTexture");
};

void BlurFeature::Fields(engine::Fields& f) {
  f("IsActive", IsActive);
  f("Config", Config);
}

void BlurFeature::AddRenderPasses(const Camera&, std::vector<Ref<RenderPass>>& passes) {
  // With no pass at all, neither texture would be written.
  Config.Iterations = std::clamp(Config.Iterations, 1, MostIterations);
  if (!Config.BlurMaterial) return;
  if (!_pass) _pass = New<BlurPass>(Config);
  _pass->Event = Config.RenderQueue + Config.RenderQueueOffset;
  passes.push_back(_pass);
}

}  // namespace town
