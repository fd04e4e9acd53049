#pragma once

#include "engine/canvas/Button.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/frame/energy/EnergyCounter.h"
#include "game/minigames/frame/energy/EnergyGainTimer.h"

namespace minigames::match3earlier {

// What the windows at the end of a level have beside the result: the clocks of the player's energy and, after a win, a
// word about the town.
class EndNotes final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  // Some time after the window has come.
  void OfferGlintra(std::function<void()> open);

  Ref<frame::EnergyCounter> Energy;
  Ref<frame::EnergyGainTimer> NextPoint;
  // These two are missing after a loss.
  Ref<SceneObject> Quest;
  Ref<Button> GlintraOffer;
};

}  // namespace minigames::match3earlier
