#include "engine/draw/BlurSource.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Material.h"
#include "engine/draw/Shaders.h"
#include "engine/draw/Stage.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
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
      _between(New<RenderTexture>(IntVec2(1), "Blurred")) {}

BlurSource::~BlurSource() = default;

void BlurSource::Settings::Fields(engine::Fields& f) {
  f("Radius", Radius);
  f("Iterations", Iterations);
}

void BlurSource::Fields(engine::Fields& f) {
  f("Blur", Blur);
  f("MaximumUpdateRate", MaximumUpdateRate);
}

void BlurSource::OnEnable() { The<Stage>().AddFeature(_feature); }
void BlurSource::OnDisable() { The<Stage>().RemoveFeature(_feature); }

bool BlurSource::IsDue() const { return (The<Clock>().RealTime() - _lastUpdate) * MaximumUpdateRate >= 1; }

void BlurSource::Update(const RenderTexture& seen) {
  _lastUpdate = The<Clock>().RealTime();
  // The farther colours run, the fewer pixels are needed to show it.
  constexpr float UsualHeight = 812;
  float radius = Blur.Radius * float(seen.Height()) / UsualHeight;
  int shrinking = radius >= 3 ? 4 : radius >= 1 ? 2 : 1;
  _picture->Resize(seen.Size() / shrinking);
  _between->Resize(seen.Size() / shrinking);
  if (radius <= 0) return Blit(seen, *_picture);

  // The first step only makes the picture smaller, without leaving out pixels.
  std::vector<float> reaches{float(shrinking) / 4};
  // Each iteration lays copies over each other that stand apart. Shorter steps before them fill the gaps, through which
  // small print would be seen as a grid. Together they smear a dot into an even square, and two rounds of them into a
  // soft spot.
  constexpr int Rounds = 2;
  float reach = radius / float(shrinking) / std::sqrt(float(Rounds));
  for (int round = 0; round < Rounds; ++round) {
    for (float filling = reach / 2; filling > 0.25f; filling /= 2) reaches.push_back(filling);
    for (int iteration = 1; iteration <= Blur.Iterations; ++iteration) reaches.push_back(reach * float(iteration));
  }

  // The steps go back and forth between the two textures, and end in the one that is shown.
  const RenderTexture* from = &seen;
  for (size_t left = reaches.size(); float reached : reaches) {
    const RenderTexture* to = --left % 2 == 0 ? _picture.Get() : _between.Get();
    static const PropertyId Offset = "_Offset";
    _material->SetFloat(Offset, reached - 0.5f);
    Blit(*from, *to, _material.Get());
    from = to;
  }
}

}  // namespace engine
