/*
 * Fades a message in, leaves it up to be read, fades it out and deactivates itself, all in one
 * sequence that a newer message replaces.
 */
#include "game/town/ui/widgets/FailureNote.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"

namespace town {

COMPONENT(FailureNote)

void FailureNote::Fields(engine::Fields& f) {
  f("Words", _words);
  f("Group", _group);
  f("SecondsToRead", _secondsToRead);
  f("FadeDuration", _fadeDuration);
}

void FailureNote::Tell(const std::string& words) {
  // Otherwise the older sequence would run on, fade the new words out too early and deactivate the
  // object under them.
  Cancel(_showing);
  _words->SetText(words);
  Owner().SetActive(true);
  _showing = New<Sequence>()
                 ->Append(FadeTo(_group, 1, _fadeDuration))
                 ->AppendInterval(_secondsToRead)
                 ->Append(FadeTo(_group, 0, _fadeDuration))
                 ->Append(this, [this] { Owner().SetActive(false); });
}

}  // namespace town
