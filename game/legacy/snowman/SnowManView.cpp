/*
 * Turns the entity's calls into animation, snow, sound, the speech bubble and the star. The two
 * star methods are tasks, so that the caller can wait for the star before it goes on.
 */
#include "game/legacy/snowman/SnowManView.h"

#include "engine/animation/Animator.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/tasks/Waits.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/ui/speech/SpeechBubbleView.h"
#include "game/ui/star/MiningStar.h"

namespace legacy {

COMPONENT(SnowManView)

namespace {

constexpr std::array Triggers{"Happy", "Tap1", "Tap2"};
// Of its way in or out, in seconds.
constexpr float StarTime = 1;

}  // namespace

// The methods below use these without a check, so each one has to be set.
void SnowManView::Fields(engine::Fields& f) {
  f("Animator", _animator);
  f("Snow", _snow);
  f("BubbleView", _bubbleView);
  f("StarView", _starView);
  f("TapSound", _tapSound);
  f("SpeechSound", _speechSound);
  f("StarSound", _starSound);
}

void SnowManView::PlayAnim() {
  _animator->SetTrigger(DrawOneOf(Triggers));
  _snow->Play();
  _tapSound->Play();
}

void SnowManView::ShowSpeechBubble(std::string text) {
  _bubbleView->SetText(std::move(text));
  _bubbleView->Show();
  _speechSound->Play();
}

void SnowManView::HideSpeechBubble() { _bubbleView->Hide(); }

Task<> SnowManView::ShowStar() {
  _starView->Show();
  _starSound->Play();
  // A fixed wait that doesn't watch the star itself, so StarTime has to keep up with its
  // animation.
  co_await Delay(StarTime);
}

Task<> SnowManView::HideStar() {
  _starView->Hide();
  co_await Delay(StarTime);
}

}  // namespace legacy
