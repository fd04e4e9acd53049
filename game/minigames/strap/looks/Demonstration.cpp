/*
 * Plays an example stroke while a level is being packed and has no tape yet. Begin names the level
 * and the strip; OnUpdate runs a clock, shows or hides tape and hand by it, and lets Show place
 * them for the share drawn so far. Without a level the clock stays at 0, so Show isn't reached.
 */
#include "game/minigames/strap/looks/Demonstration.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/van/Borders.h"

namespace minigames::strap {

COMPONENT(Demonstration)

void Demonstration::Fields(engine::Fields& f) {
  f("Tape", Tape);
  f("Hand", Hand);
  f("Paint", Paint);
}

void Demonstration::Begin(const Ref<Delivery>& level, const Strip& strip) {
  _level = level;
  _strip = strip;
  _time = 0;
}

void Demonstration::OnUpdate() {
  constexpr float Patience = 0.9f, DrawingTime = 1.2f, Rest = 0.8f;
  bool isDue = _level && _level->IsPacking() && _level->Builder->Ropes().empty();
  // Whoever draws needs no example.
  _time = isDue ? _time + The<Clock>().DeltaTime() : 0;
  // Goes back to 0.9 and not to 0, so the wait comes only before the first stroke; a round then
  // takes 2 s.
  if (_time > Patience + DrawingTime + Rest) _time = Patience;
  bool isShown = _time > Patience;
  Tape->Owner().SetActive(isShown);
  Hand->Owner().SetActive(isShown);
  // At 1.5 s half of the drawing time has passed, and the share is 0.5; before and after that the
  // hand moves more slowly.
  if (isShown) Show(glm::smoothstep(0.0f, 1.0f, std::min((_time - Patience) / DrawingTime, 1.0f)));
}

void Demonstration::Show(float share) {
  constexpr float InFront = 0.05f, Nearer = 0.3f;
  auto& borders = *_level->Builder->Borders;
  auto& van = borders.GetTransform();
  Vec2 way = _strip.To - _strip.From, end = _strip.From + way * share;
  auto& tape = Tape->GetTransform();
  tape.SetPosition(van.ToWorld(Vec3(_strip.From, borders.Depth - InFront)));
  tape.SetRotation(van.Rotation() * glm::angleAxis(std::atan2(way.y, way.x), Vec3(0, 0, 1)));
  Tape->SetModel(ModelOf({.Length = std::max(glm::length(way) * share, 0.01f), .Paint = Paint}));
  Hand->SetPosition(van.ToWorld(Vec3(end, borders.Depth - Nearer)));
}

}  // namespace minigames::strap
