/*
 * Ties the notes to their names in the scene's data, and brings in the offer's button some time
 * after the window. The handler is set at once, but the button can be tapped only after the pause,
 * when it is switched on.
 */
#include "game/minigames/match3earlier/screens/EndNotes.h"

#include "engine/math/Ease.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/ext/ButtonExtensions.h"

namespace minigames::match3earlier {

COMPONENT(EndNotes)

void EndNotes::Fields(engine::Fields& f) {
  f("Energy", Energy);
  f("NextPoint", NextPoint);
  f("Quest", Quest);
  f("GlintraOffer", GlintraOffer);
}

void EndNotes::OfferGlintra(std::function<void()> open) {
  constexpr float Pause = 3, Rise = 0.35f;
  ButtonExtensions::SetHandler(GlintraOffer, std::move(open));
  New<Sequence>()->AppendInterval(Pause)->Append(this, [this] {
    // Set before the button is switched on, or it would appear in full size and then start to grow
    // from nothing.
    GlintraOffer->GetTransform().SetLocalScale(Vec3(0));
    GlintraOffer->Owner().SetActive(true);
    ScaleTo(GlintraOffer, 1.0f, Rise)->SetEase(Ease::OutBack);
  });
}

}  // namespace minigames::match3earlier
