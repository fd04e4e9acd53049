#include "engine/draw/BlurSource.h"

#include "engine/data/Register.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Material.h"
#include "engine/draw/Shaders.h"
#include "engine/draw/Stage.h"
#include "engine/frame/Clock.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(BlurSource)

class BlurSource::Pass final : public RenderPass {
 public:
  explicit Pass(BlurSource& source) : _source(source) {}

  void Execute(const RenderTexture& picture) override { _source.Update(picture); }

 private:
  BlurSource& _source;
};

class BlurSource::Feature final : public RenderFeature {
 public:
  explicit Feature(BlurSource& source) : _source(source), _pass(New<Pass>(source)) {}

  void AddRenderPasses(const Camera& camera, std::vector<Ref<RenderPass>>& passes) override {
    if (&camera.Owner() == &_source.Owner() && _source.IsDue()) passes.push_back(_pass);
  }

 private:
  BlurSource& _source;
  Ref<RenderPass> _pass;
};

BlurSource::BlurSource()
    : _feature(New<Feature>(*this)),
      _material(New<Material>(The<Shaders>().Find("Blur"))),
      _picture(New<RenderTexture>(IntVec2(1), "Blurred")),
      _next(New<RenderTexture>(IntVec2(1), "Blurred")) {}

BlurSource::~BlurSource() = default;

void BlurSource::OnEnable() { The<Stage>().AddFeature(_feature); }
void BlurSource::OnDisable() { The<Stage>().RemoveFeature(_feature); }

bool BlurSource::IsDue() const { return (The<Clock>().RealTime() - _lastUpdate) * MaximumUpdateRate >= 1; }

void BlurSource::Update(const RenderTexture& seen) {
  _lastUpdate = The<Clock>().RealTime();
  // The farther colours run, the fewer pixels are needed to show it.
  constexpr float UsualHeight = 812;
  float radius = Blur.Radius * float(seen.Height()) / UsualHeight;
  int shrinking = radius >= 3 ? 4 : radius >= 1 ? 2 : 1;
  for (auto& texture : {_picture, _next}) texture->Resize(seen.Size() / shrinking);

  if (shrinking == 1) {
    Blit(seen, *_picture);
  } else {
    Step(seen, float(shrinking) / 4 - 0.5f);
  }
  for (int i = 1; i <= Blur.Iterations && radius > 0; ++i) Step(*_picture, radius * float(i) / float(shrinking) - 0.5f);
}

void BlurSource::Step(const RenderTexture& from, float offset) {
  static const PropertyId Offset = "_Offset";
  _material->SetFloat(Offset, offset);
  Blit(from, *_next, _material.Get());
  std::swap(_picture, _next);
}

}  // namespace engine
