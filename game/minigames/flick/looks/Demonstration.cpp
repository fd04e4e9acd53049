/*
 * Repeats a cycle of waiting, pulling and resting, 2.2 seconds in all, and derives hand and dots
 * from the time in it. Picking the grocery up starts the cycle anew.
 */
#include "game/minigames/flick/looks/Demonstration.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/flick/food/FoodItem.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/input/ClickableMediator.h"
#include "game/minigames/flick/looks/AimView.h"

namespace minigames::flick {

COMPONENT(Demonstration)

void Demonstration::Fields(engine::Fields& f) {
  f("Food", Food);
  f("Hand", Hand);
  f("Aim", Aim);
  f("Force", Force);
}

void Demonstration::OnStart() {
  // A push frees the grocery, and so does a hold. Without `Food` nothing is due any more, so the
  // example never returns.
  AddTo(this, Food->Physics()->Freed().Subscribe([this] { Food = nullptr; }));
}

void Demonstration::OnUpdate() {
  constexpr float Patience = 0.8f, FlickTime = 0.6f, Rest = 0.8f;
  // Whoever takes hold of it needs no example.
  bool isDue = Food && !Food->IsPickedUp();
  _time = isDue ? _time + The<Clock>().DeltaTime() : 0;
  if (_time > Patience + FlickTime + Rest) _time = 0;
  // Negative while it waits, and also when nothing is due, so `Show` runs only with a grocery.
  float share = std::min((_time - Patience) / FlickTime, 1.0f);
  // Once it has let go, there are only the dots.
  Hand->Owner().SetActive(share > 0 && share < 1);
  // Squared, the pull starts slowly: half of the time gives a quarter of the force.
  if (share > 0) Show(share * share);
  // The player aims with the same ones.
  if (std::exchange(_isShown, share > 0) && share <= 0) Aim->Hide();
}

void Demonstration::Show(float share) {
  constexpr float UnitsInPoint = 0.024f, InFront = 2;
  Vec3 from = Food->GetTransform().Position();
  Vec2 force = Force * share;
  Hand->SetPosition(from + Vec3(force * UnitsInPoint, InFront));
  // Shorter ways wouldn't throw it, so they get no dots.
  if (glm::length(force) >= ClickableMediator::MinForce) Aim->Show(from, Food->Physics()->VelocityFor(force));
}

}  // namespace minigames::flick
