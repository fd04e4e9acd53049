#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"
#include "game/town/daytime/DaytimeConfig.h"

namespace town {

// Lights the world as it is at a time of day.
class DaytimeView final : public Component {
 public:
  // Without it nothing is lit.
  Ref<DaytimeConfig> Config;

  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override { _daytimeChanged.OnNext(_daytime); }

  // Tells when a designer has set the time in the view's own field.
  Observable<float> DaytimeChanged() const { return _daytimeChanged; }

  void SetDaytime(float daytime);
  // The light is everybody's, so a scene that ends leaves it white.
  static void ResetLight();

 private:
  float _daytime = 0.5f;
  Subject<float> _daytimeChanged{this};
};

}  // namespace town
