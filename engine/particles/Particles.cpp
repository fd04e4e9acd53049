/*
 * Simulates small squares in a plane, at most Most of them. Start lets out the burst, Move
 * advances what is there, drops what is too old and then emits what has come due, and Show appends
 * a quad for each. The style isn't kept but handed in every time: a change of gravity, drag or the
 * curves reaches those in flight, while speed, size, spin, colour and life are drawn once in Emit.
 */
#include "engine/particles/Particles.h"

#include "engine/data/Fields.h"

namespace engine {

namespace {

// Up at 0 and to the right at 90 degrees.
Vec2 Direction(float degrees) { return {std::sin(glm::radians(degrees)), std::cos(glm::radians(degrees))}; }

}  // namespace

void ParticleStyle::Fields(engine::Fields& f) {
  f("Burst", Burst);
  f("Rate", Rate);
  f("Duration", Duration);
  f("Reach", Reach);
  f("Spread", Spread);
  f("Speed", Speed);
  f("Life", Life);
  f("Size", Size);
  f("Spin", Spin);
  f("Colors", Colors);
  f("Gravity", Gravity);
  f("Drag", Drag);
  f("SizeOverLife", SizeOverLife);
  f("OpacityOverLife", OpacityOverLife);
}

void Particles::Start(const ParticleStyle& style) {
  _isEmitting = true;
  _emittingTime = 0;
  _due = 0;
  // About as many as can be alive at once: a burst of 5, a rate of 20 and a life of 1 give 26. The
  // sum is kept from going below 0 before the cast, as a negative float has no defined value as
  // size_t.
  _things.reserve(std::min(size_t(std::max(float(style.Burst) + style.Rate * style.Life.y + 1, 0.0f)), Most));
  Emit(style, style.Burst);
}

void Particles::Clear() {
  Stop();
  _things.clear();
}

void Particles::Move(const ParticleStyle& style, float seconds) {
  // The exponential makes drag independent of the frame rate: at a Drag of 1, about 0.37 of the
  // speed is left after a second, in one step or in sixty.
  float keptSpeed = std::exp(-style.Drag * seconds);
  for (auto& thing : _things) {
    thing.Speed = thing.Speed * keptSpeed + style.Gravity * seconds;
    thing.Place += thing.Speed * seconds;
    thing.Angle += thing.Spin * seconds;
    thing.Age += seconds;
  }
  // Goes before Emit, so that the old ones make room below Most. New ones aren't moved until the
  // next call.
  std::erase_if(_things, [](auto& thing) { return thing.Age >= thing.Life; });
  if (!_isEmitting) return;

  _emittingTime += seconds;
  // This ends only later emission: what is due for this last stretch still comes below. Without a
  // rate it ends at the first move, so a mere burst is over when its last particle goes.
  if (style.Rate <= 0 || (style.Duration > 0 && _emittingTime >= style.Duration)) Stop();
  _due += style.Rate * seconds;
  // Carries the fraction over: at a rate of 20 and frames of 0.03 seconds, 0.6 gives none, then
  // 1.2 gives one and leaves 0.2.
  int count = int(_due);
  _due -= float(count);
  Emit(style, count);
}

void Particles::Emit(const ParticleStyle& style, int count) {
  auto between = [this](Vec2 range) { return _random.Float(range.x, range.y); };
  // What doesn't fit below Most is dropped and not made up for later, since Move has already taken
  // it off _due.
  for (int i = 0; i < count && _things.size() < Most; ++i) {
    Color color;
    if (!style.Colors.empty()) color = style.Colors[_random.Int(0, int(style.Colors.size()))];
    auto inBox = [&] { return between({-0.5f, 0.5f}); };
    _things.push_back({.Start = {inBox(), inBox(), inBox()},
                       .Place = {between({-style.Reach.x, style.Reach.x}), between({-style.Reach.y, style.Reach.y})},
                       .Speed = Direction(between({-style.Spread, style.Spread})) * between(style.Speed),
                       .Angle = between({0, 360}),
                       .Spin = between(style.Spin),
                       .Size = between(style.Size),
                       .Color = color,
                       .Age = 0,
                       .Life = between(style.Life)});
  }
}

void Particles::Show(const ParticleStyle& style, Rect uv, Color tint, Geometry& mesh, const glm::mat3& box) const {
  // By capacity and not by size, so that the buffers needn't grow again and again while the number
  // of particles climbs.
  mesh.Vertices.reserve(mesh.Vertices.size() + 4 * _things.capacity());
  mesh.Indices.reserve(mesh.Indices.size() + 6 * _things.capacity());
  for (auto& thing : _things) {
    float life = thing.Age / thing.Life;
    // Start holds shares from -0.5 to 0.5 and the columns of box are its sides. The default box of
    // zeros puts every start in the middle.
    Vec3 start = box * thing.Start;
    Color color = thing.Color * tint;
    ByteColor shown = ToBytes(color.WithAlpha(color.A * style.OpacityOverLife.At(life)));
    // Half the size, because the corners run from -1 to 1. The other vector is this one turned by
    // a quarter.
    Vec2 up = Direction(thing.Angle) * (thing.Size / 2 * style.SizeOverLife.At(life)), right{up.y, -up.x};
    auto corner = [&](float x, float y) {
      return Vertex{.Position = start + Vec3(thing.Place + right * x + up * y, 0),
                    .Tint = shown,
                    .Uv0 = Vec4(uv.Min + uv.Size * (Vec2(x, y) / 2.0f + 0.5f), 0, 0)};
    };
    mesh.AddQuad(corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1));
  }
}

}  // namespace engine
