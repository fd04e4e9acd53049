/*
 * Moves a finger from a wanted thing to the hatch in a loop, for as long as both ends are set.
 * StartMove sets them and shows the finger, Stop clears them and hides it. The ends are functions
 * asked in each frame, so the finger follows when the thing or the camera moves.
 */
#include "game/minigames/hatch/screens/FingerMovement.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/hatch/Round.h"

namespace minigames::hatch {

COMPONENT(FingerMovementView)

void FingerMovementView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Finger", Finger);
  f("FadeGroup", FadeGroup);
  f("MoveDuration", MoveDuration);
}

void FingerMovementView::OnUpdate() {
  constexpr float Rest = 0.5f, Fading = 0.2f;
  if (!From || !To) return;
  float whole = MoveDuration + Rest;
  // With a move of 1.3 a round lasts 1.8 seconds, and a time of 1.9 becomes 0.1.
  _time = std::fmod(_time + The<Clock>().DeltaTime(), whole);
  float share = std::clamp(_time / MoveDuration, 0.0f, 1.0f);
  Finger->SetPosition(Vec3(glm::mix(From(), To(), glm::smoothstep(0.0f, 1.0f, share)), 0));
  // Fades in over the first 0.2 seconds and out over the last 0.2, which hides the jump back to
  // the start.
  FadeGroup->Alpha = std::clamp(std::min(_time, whole - _time) / Fading, 0.0f, 1.0f);
}

FingerMovement::FingerMovement(Ref<FingerMovementView> view) : SimpleWidget(std::move(view)) { Stop(); }

void FingerMovement::StartMove(const Round& round, std::function<Vec2()> hatch) {
  // The highest one is sure to be in sight.
  auto height = [&round](auto& item) {
    // Things that aren't wanted count as height 0, so a wanted one lying above that wins.
    return round.Slots()->IsWanted(item->Name()) ? item->GetTransform().Position().y : 0;
  };
  auto thing = *std::ranges::max_element(round.Items(), {}, height);
  _view->From = [thing] { return Vec2(Camera::Main()->WorldToScreen(thing->GetTransform().Position())); };
  _view->To = std::move(hatch);
  _view->Finger->Owner().SetActive(true);
}

void FingerMovement::Stop() {
  _view->From = _view->To = {};
  _view->Finger->Owner().SetActive(false);
}

}  // namespace minigames::hatch
