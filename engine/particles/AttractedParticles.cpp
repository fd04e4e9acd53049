/*
 * Play lays out a ring of things with random bursts and lives, OnUpdate ages them all by one
 * shared _age and removes those that have arrived, and OnPopulateMesh works out each place afresh
 * from that age. No place is kept from frame to frame, so a goal that moves simply bends the
 * paths. The callbacks run from OnUpdate and may call Play again.
 */
#include "engine/particles/AttractedParticles.h"

#include "engine/base/Log.h"
#include "engine/canvas/RectTransform.h"
#include "engine/frame/Clock.h"
#include "engine/math/Mix.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(AttractedParticles)

void AttractedParticles::Fields(engine::Fields& f) {
  Graphic::Fields(f);
  f("Reach", Reach);
  f("Life", Life);
  f("Size", Size);
  f("Stagger", Stagger);
}

void AttractedParticles::OnDisable() {
  Graphic::OnDisable();
  // The empty flight also replaces the old callbacks, so neither Arrived nor Stopped is called for
  // what was cut short.
  Play({.Count = 0});
}

void AttractedParticles::Play(Flight flight) {
  _flight = std::move(flight);
  _age = 0;
  _things.clear();
  // One random turn for the whole ring, which stays evenly spaced: with 4 things and a turn of 0.1
  // they leave at 36, 126, 216 and 306 degrees.
  float turn = _random.Float(0, 1);
  for (int i = 0; i < _flight.Count; ++i) {
    float angle = 2 * std::numbers::pi_v<float> * (turn + float(i) / float(_flight.Count));
    _things.push_back({
        .Burst = Vec2(std::cos(angle), std::sin(angle)) * _random.Float(Reach.x, Reach.y),
        .Life = _random.Float(Life.x, Life.y) + Stagger * float(i),
        .Size = _random.Float(Size.x, Size.y),
        .Spin = _random.Float(-1, 1),
    });
  }
  // The random part of a life can outweigh Stagger, so the order of making isn't the order of
  // arrival. OnUpdate relies on the shortest life being at the back.
  std::ranges::sort(_things, std::greater(), &Thing::Life);
  MarkVerticesDirty();
}

void AttractedParticles::OnUpdate() {
  if (_things.empty()) return;
  _age += The<Clock>().DeltaTime();
  if (_flight.Magnet) _goal = Vec2(GetTransform().ToLocal(_flight.Magnet->Position()));
  MarkVerticesDirty();

  while (!_things.empty() && _things.back().Life <= _age) {
    _things.pop_back();
    // Whoever hears of it may start another flight.
    auto stopped = _things.empty() ? _flight.Stopped : nullptr;
    // Called through a copy, because a Play inside it replaces _flight while it runs. The loop
    // then goes on with the new things at age 0.
    if (auto arrived = _flight.Arrived) LogFailures(arrived);
    if (stopped) LogFailures(stopped);
  }
}

void AttractedParticles::OnPopulateMesh(Geometry& mesh) {
  Rect uv = _flight.Sprite ? _flight.Sprite->OuterUv() : Rect{{0, 0}, {1, 1}};
  for (auto& thing : _things) {
    float life = _age / thing.Life;
    // The burst dies down while the pull grows.
    float burst = 1 - std::pow(1 - life, 6.0f), pull = std::pow(life, 4.0f);
    // Halfway, burst is about 0.98 and pull about 0.06, so a thing hangs near the end of its burst
    // before it is drawn in. At life 1 it would be exactly at the goal.
    Vec2 place = Mix(thing.Burst * burst, _goal, pull);
    float size = thing.Size * Mix(0.6f, 1.0f, burst) * Mix(1.0f, 0.7f, pull), angle = thing.Spin * life;
    Vec2 up = Vec2(std::sin(angle), std::cos(angle)) * (size / 2), right{up.y, -up.x};
    auto corner = [&](float x, float y) {
      return Vertex{.Position = Vec3(place + right * x + up * y, 0),
                    .Tint = ToBytes(GetColor()),
                    .Uv0 = Vec4(uv.Min + uv.Size * (Vec2(x, y) / 2.0f + 0.5f), 0, 0)};
    };
    mesh.AddQuad(corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1));
  }
}

}  // namespace engine
