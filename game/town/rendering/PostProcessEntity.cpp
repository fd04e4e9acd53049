/*
 * Switches the grading and the blur on and off by writing into the features that the renderer data
 * holds. Both are switched off first, then each is started if its toggle is on: the grading by an
 * asynchronous load, the blur by following the camera's distance. Disposal switches both off
 * again.
 */
#include "game/town/rendering/PostProcessEntity.h"

#include "engine/assets/TextAsset.h"
#include "engine/base/Log.h"
#include "engine/data/Records.h"
#include "engine/tasks/Combine.h"
#include "game/config/features/FeatureNames.h"
#include "game/core/ext/FloatRemapExtensions.h"
#include "game/core/ext/HtmlColor.h"

namespace town {

PostProcessEntity::PostProcessEntity(Ctx ctx)
    : _ctx(std::move(ctx)), _lookup(_ctx.Config->RendererData->LookupTable), _blur(_ctx.Config->RendererData->Blur) {
  DeactivateFeatures();
  // Read once here, so a toggle that changes later has no effect on this entity.
  auto isOn = [this](std::string_view toggle) { return _ctx.Features->GetFeature(toggle)->CurrentValue(); };
  if (_lookup && isOn(config::FeatureNames::CameraLut)) LoadLookupConfig();
  if (_blur && isOn(config::FeatureNames::CameraBlur))
    AddTo(this, _ctx.CameraDistance->Subscribe([this](float distance) { SetBlurStrength(distance); }));
}

void PostProcessEntity::DeactivateFeatures() {
  if (_lookup) _lookup->IsActive = false;
  if (_blur) _blur->IsActive = false;
}

Task<> PostProcessEntity::LoadLookupConfig() {
  // The constructor doesn't await this task, so failures have to be caught here; the grading then
  // stays off.
  try {
    auto text = co_await _ctx.AssetLoader->LoadAssetAsync<TextAsset>(_ctx.Config->LookupConfigAssetKey);
    if (IsDisposed()) co_return;
    auto config = FromJsonText<LookupConfig>(text->Text());
    co_await WhenAll(LoadLut(config.Lut), LoadFog(config.Fog));
    // Only now are both parts complete, so no half-loaded grading is seen. The entity may have
    // been disposed of during the wait, and must not switch the feature on again.
    if (!IsDisposed()) _lookup->IsActive = true;
  } catch (const std::exception& failure) {
    Log::Warning("Can't enable lookup table feature: {}", failure.what());
  }
}

Task<> PostProcessEntity::LoadLut(LookupConfig::LutConfig lut) {
  auto& config = _lookup->Config;
  config.LutEnabled = lut.Intensity > 0;
  if (!config.LutEnabled) co_return;
  config.LutIntensity = lut.Intensity;
  // Without a key the feature keeps the texture it has.
  if (!lut.TextureKey.empty()) config.LutTexture = co_await _ctx.AssetLoader->LoadAssetAsync<Texture>(lut.TextureKey);
}

Task<> PostProcessEntity::LoadFog(LookupConfig::FogConfig fog) {
  auto& config = _lookup->Config;
  config.FogEnabled = fog.Intensity > 0;
  if (!config.FogEnabled) co_return;
  config.FogIntensity = fog.Intensity;
  // A colour that can't be parsed leaves the feature's own in place.
  config.FogColor = ParseHtmlColor(fog.ColorHex).value_or(config.FogColor);
  config.FogNightColor = ParseHtmlColor(fog.NightColorHex).value_or(config.FogNightColor);
  if (!fog.TextureKey.empty()) config.FogTexture = co_await _ctx.AssetLoader->LoadAssetAsync<Texture>(fog.TextureKey);
}

void PostProcessEntity::SetBlurStrength(float distance) {
  // So far within the nearest distance the picture is still sharp.
  constexpr float Grace = 10;
  auto& zoom = _ctx.Config->CameraPresetConfig->ZoomBoundsConfig;
  float start = zoom.MinDist - Grace;
  _blur->IsActive = distance < start;
  // The offset grows from 0 at `start` to the full strength at `OuterMin()`. With a `MinDist` of
  // 60 and an outer minimum of 40, blurring begins below 50, and 45 gives half the strength.
  if (_blur->IsActive) _blur->Config.Offset = RemapTo01(distance, start, zoom.OuterMin()) * _ctx.Config->BlurStrength;
}

}  // namespace town
