/*
 * Writes a time as whole seconds, rounded down, so that 3.9 reads "3", and sets the text only when
 * it differs.
 */
#include "game/minigames/frame/widgets/elements/TimerPlate.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace minigames::frame {

COMPONENT(TimerPlate)

void TimerPlate::Fields(engine::Fields& f) {
  f("TimerText", TimerText);
  f("Number", Number);
}

void TimerPlate::SetTime(float seconds) {
  auto text = std::to_string(int(std::floor(seconds)));
  if (TimerText->GetText() != text) TimerText->SetText(text);
}

}  // namespace minigames::frame
