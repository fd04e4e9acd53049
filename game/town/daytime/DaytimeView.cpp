/*
 * Turns a time of day into the global light and night values and the colours of the main camera.
 * The entity calls SetDaytime, and a time set in the view's field goes back to it through
 * DaytimeChanged.
 */
#include "game/town/daytime/DaytimeView.h"

#include "engine/draw/Camera.h"
#include "engine/draw/PropertyValues.h"
#include "engine/scene/Register.h"

namespace town {

COMPONENT(DaytimeView)

namespace {

void SetLight(Color light, float night) {
  static const PropertyId AmbientLight = "_AmbientLight", NightMultiplier = "_NightMultiplier";
  The<GlobalValues>().SetColor(AmbientLight, light);
  The<GlobalValues>().SetFloat(NightMultiplier, night);
}

}  // namespace

void DaytimeView::Fields(engine::Fields& f) {
  f("Config", Config);
  f("Daytime", _daytime);
}

void DaytimeView::SetDaytime(float daytime) {
  _daytime = daytime;
  if (!Config) return;
  // The gradient's opacity goes to the lamps alone, so the light itself is made opaque.
  Color sample = Config->Gradient.At(daytime), light = sample.WithAlpha(1);
  SetLight(light, sample.A);
  if (auto camera = Camera::Main())
    camera->Background = camera->Haze.Low = camera->Haze.High = light * Config->Background;
}

void DaytimeView::ResetLight() { SetLight(Color(), 0); }

}  // namespace town
