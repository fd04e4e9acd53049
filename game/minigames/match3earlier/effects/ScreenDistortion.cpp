/*
 * Registers a render feature while at least one effect is listed, and takes it off the stage with
 * the last. For each main camera frame the feature picks the effects that are spreading and hands
 * them to its pass, which sets their waves on a material and draws the picture through it. Effects
 * are held as plain pointers, so each has to be stopped before it is destroyed.
 */
#include "game/minigames/match3earlier/effects/ScreenDistortion.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Material.h"
#include "engine/draw/RenderFeature.h"
#include "engine/draw/Stage.h"
#include "game/minigames/match3earlier/effects/BombDistortionEffect.h"

namespace minigames::match3earlier {

class ScreenDistortion::Pass final : public RenderPass {
 public:
  void SetWaves(const Camera& camera, std::span<const BombDistortionEffect* const> effects) {
    static const std::array<PropertyId, MostWaves> Waves{"_Wave0", "_Wave1", "_Wave2", "_Wave3"};
    static const PropertyId Aspect = "_Aspect";
    _look->SetFloat(Aspect, camera.Aspect());
    // Slots without an effect are set to zero, or the material would keep the wave of an earlier
    // frame.
    for (size_t i = 0; i < MostWaves; ++i) {
      _look->SetVector(Waves[i], i < effects.size() ? effects[i]->WaveIn(camera) : Vec4(0));
    }
  }

  // The picture can't be read and written in one draw, so it is bent into a second texture and
  // then copied back.
  void Execute(const RenderTexture& picture) override {
    _bent->Resize(picture.Size());
    Blit(picture, *_bent, _look.Get());
    Blit(*_bent, picture);
  }

 private:
  // A copy, so that the waves aren't written into the loaded asset.
  Ref<Material> _look = New<Material>(*The<Assets>().Load<Material>("materials/shockwave"));
  Ref<RenderTexture> _bent = New<RenderTexture>(IntVec2(1), "Bent");
};

class ScreenDistortion::Feature final : public RenderFeature {
 public:
  explicit Feature(const ScreenDistortion& distortion) : _distortion(distortion) {}

  void AddRenderPasses(const Camera& camera, std::vector<Ref<RenderPass>>& passes) override {
    if (Camera::Main().Get() != &camera) return;
    // A copy, since the list of registered effects must stay whole.
    auto running = _distortion._effects;
    std::erase_if(running, [](auto* effect) { return !effect->IsSpreading(); });
    if (running.empty()) return;
    // The newest stay: of six, the first two are dropped.
    if (running.size() > MostWaves) running.erase(running.begin(), running.end() - MostWaves);
    _pass->SetWaves(camera, running);
    passes.push_back(_pass);
  }

 private:
  const ScreenDistortion& _distortion;
  Ref<Pass> _pass = New<Pass>();
};

ScreenDistortion::ScreenDistortion() = default;
ScreenDistortion::~ScreenDistortion() = default;

void ScreenDistortion::StartEffect(const BombDistortionEffect& effect) {
  if (!_feature) _feature = New<Feature>(*this);
  if (_effects.empty()) The<Stage>().AddFeature(_feature);
  _effects.push_back(&effect);
}

void ScreenDistortion::StopEffect(const BombDistortionEffect& effect) {
  // Stopping an effect that isn't listed changes nothing, so the feature isn't removed twice.
  if (std::erase(_effects, &effect) > 0 && _effects.empty()) The<Stage>().RemoveFeature(_feature);
}

}  // namespace minigames::match3earlier
