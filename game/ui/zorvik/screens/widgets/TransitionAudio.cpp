/*
 * Plays one of two sound events whenever the transition is played; the direction is asked at that
 * moment, so one subscription, kept while enabled, serves both ways.
 */
#include "game/ui/zorvik/screens/widgets/TransitionAudio.h"

#include "engine/sound/Sounds.h"
#include "game/ui/zorvik/screens/transitions/ZorvikTransition.h"

namespace ui::zorvik {

COMPONENT(TransitionAudio)

void TransitionAudio::Fields(engine::Fields& f) {
  f("EventForward", _eventForward);
  f("EventBackward", _eventBackward);
  f("Transition", _transition);
}

void TransitionAudio::OnEnable() {
  AddUntilDisabled(_transition->Played().Subscribe(
      [this] { The<Sounds>().Play(_transition->IsBackwards() ? _eventBackward : _eventForward); }));
}

}  // namespace ui::zorvik
