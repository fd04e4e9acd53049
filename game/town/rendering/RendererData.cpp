/*
 * While enabled, the component keeps one feature registered with the stage, and that passes
 * requests on to the active effects in the shared data.
 */
#include "game/town/rendering/RendererData.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Stage.h"
#include "engine/scene/Register.h"

namespace town {

RECORD(RendererData)
COMPONENT(CameraEffects)

class CameraEffects::Effects final : public RenderFeature {
 public:
  explicit Effects(const CameraEffects& owner) : _owner(owner) {}

  void AddRenderPasses(const Camera& camera, std::vector<Ref<RenderPass>>& passes) override {
    // The stage's feature may be asked for other cameras too; only the one on the same object gets
    // the effects.
    if (&camera.Owner() != &_owner.Owner()) return;
    for (auto& feature : std::array<Ref<RenderFeature>, 2>{_owner._data->LookupTable, _owner._data->Blur}) {
      if (feature && feature->IsActive) feature->AddRenderPasses(camera, passes);
    }
  }

 private:
  // Stays valid because `OnDisable` takes the feature off the stage.
  const CameraEffects& _owner;
};

void RendererData::Fields(engine::Fields& f) {
  f("LookupTable", LookupTable);
  f("Blur", Blur);
}

void CameraEffects::Fields(engine::Fields& f) { f("RendererData", _data); }

void CameraEffects::OnEnable() {
  _effects = New<Effects>(*this);
  The<Stage>().AddFeature(_effects);
}

void CameraEffects::OnDisable() { The<Stage>().RemoveFeature(std::exchange(_effects, {})); }

}  // namespace town
