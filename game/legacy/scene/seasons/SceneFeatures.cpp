/*
 * Connects feature toggles with what they change in the scene: listed objects, the spring look,
 * snow and decorations. The constructor sets all of it up once, and from then on the subscriptions
 * do the work. They belong to this object, as does the content made from templates, so both end
 * with it.
 */
#include "game/legacy/scene/seasons/SceneFeatures.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Material.h"
#include "engine/scene/World.h"
#include "game/content/TemplateContent.h"
#include "game/legacy/camera/LutFeature.h"
#include "game/legacy/camera/LutVolume.h"
#include "game/legacy/config/features/FeatureNames.h"
#include "game/legacy/scene/seasons/FeatureObjects.h"
#include "game/legacy/scene/seasons/SeasonalDecoration.h"
#include "game/town/rendering/RendererData.h"

namespace legacy {

namespace {

// The value is global and outlasts the scene, which is why OnDispose sets it back to 0.
void CoverToys(bool withSnow) {
  static const PropertyId SnowOnToys = "_SnowOnToys";
  The<GlobalValues>().SetFloat(SnowOnToys, withSnow ? 1 : 0);
}

}  // namespace

SceneFeatures::SceneFeatures(Ctx ctx) : _ctx(std::move(ctx)) {
  AddObjects();
  AddSpringLook();
  AddSnow();
  AddDecorations();
}

// Handlers capture what they change by value and not this object, so they don't depend on its
// fields.
void SceneFeatures::Follow(std::string_view toggle, std::function<void(bool)> act) {
  AddTo(this, _ctx.GetFeatureEnabled(std::string(toggle))->Subscribe(std::move(act)));
}

void SceneFeatures::AddObjects() {
  // Inactive ones are included, since an object hidden at first could otherwise never be found and
  // shown.
  for (auto& objects : The<World>().FindAll<FeatureObjects>(World::Including::Inactive)) {
    Follow(objects->Toggle(), [objects](bool isOn) { objects->SetOn(isOn); });
  }
}

void SceneFeatures::AddDecorations() {
  for (auto& view : The<World>().FindAll<SeasonalDecorationView>(World::Including::Inactive)) {
    AddTo(this, New<SeasonalDecoration>({
                    .View = view,
                    .Toggle = _ctx.GetFeatureEnabled(view->Toggle),
                    .AssetLoader = _ctx.AssetLoader,
                    .LoadingCounter = _ctx.LoadingCounter,
                }));
  }
}

void SceneFeatures::AddSpringLook() {
  auto volume = AddTo(this, content::AsTemplateContent(_ctx.SpringVolume->GetComponent<LutVolume>()));
  AddTo(this, New<LutFeature>({
                  .PostVolumeContent = volume,
                  .UserId = _ctx.UserId,
                  .PostProcessingActive = _ctx.PostProcessingActive,
                  .RendererData = The<Assets>().Load<town::RendererData>("config/legacy/RendererData"),
              }));
  // The toggle switches the whole object that carries the volume, not a setting of it.
  Follow(FeatureNames::SpringLut, [look = volume->Get()](bool isOn) { look->Owner().SetActive(isOn); });
}

void SceneFeatures::OnDispose() { CoverToys(false); }

// Two toggles work independently: one whitens the ground and the toys together, with 1 for snow
// and 0 for none, the other shows the effect. Either can be on without the other.
void SceneFeatures::AddSnow() {
  Follow(FeatureNames::NewYearSnowMap, [ground = _ctx.Ground](bool isOn) {
    ground->SetFloat("_Snow", isOn ? 1 : 0);
    CoverToys(isOn);
  });
  auto snow = AddTo(this, content::AsTemplateContent(_ctx.NySnowFx, &Camera::Main()->GetTransform()))->Get();
  Follow(FeatureNames::NewYearSnowFx, [snow](bool isOn) { snow->SetActive(isOn); });
}

}  // namespace legacy
