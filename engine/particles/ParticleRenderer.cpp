/*
 * Moves its particles in OnUpdate but builds their mesh only in AddTo, when a render queue asks
 * for it. AddTo also notes whether it left them out, and OnUpdate pauses an endless effect by
 * that. The mesh is laid out in the plane of the particles, and _place carries it into the world.
 */
#include "engine/particles/ParticleRenderer.h"

#include "engine/draw/StandardMaterials.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(ParticleRenderer)

namespace {

// Smaller ones than this share of the picture's height would only flicker.
constexpr float SmallestParticle = 2.0f / 812;

// How far from their source they can get.
float FlightOf(const ParticleStyle& style) {
  float life = style.Life.y;
  // Takes the fastest and longest flight and leaves out drag. With a speed of 1, a life of 2, a
  // size of 0.4 and neither reach nor gravity it gives 2.4 units.
  return glm::length(style.Reach) + style.Speed.y * life + glm::length(style.Gravity) * life * life / 2 + style.Size.y;
}

}  // namespace

ParticleRenderer::ParticleRenderer() : Renderer(The<StandardMaterials>().Card) {}

void ParticleRenderer::Fields(engine::Fields& f) {
  Renderer::Fields(f);
  f("Sprite", Sprite);
  f("Style", Style);
  f("PlaysAtOnce", PlaysAtOnce);
  f("Box", Box);
  f("TurnsWithObject", TurnsWithObject);
  f.Action("Play", [this] { Play(); });
  f.Action("Stop", [this] { Stop(); });
}

void ParticleRenderer::OnEnable() {
  Renderer::OnEnable();
  if (PlaysAtOnce) Play();
}

void ParticleRenderer::OnDisable() {
  Renderer::OnDisable();
  Clear();
}

void ParticleRenderer::OnUpdate() {
  // Only AddTo changes _wasLeftOut, so it has to run even while the effect rests. The particles
  // then go on from where they stood.
  if (!IsPlaying() || (_wasLeftOut && _particles.IsEndless(Style))) return;
  _particles.Move(Style, The<Clock>().DeltaTime());
  if (!IsPlaying()) _stopped.OnNext();
}

void ParticleRenderer::AddTo(RenderQueue& queue) {
  if (!IsPlaying()) return;
  const Mat4& world = GetTransform().LocalToWorld();
  Vec3 source = world[3];
  // The length of the first axis stands for all three, so an uneven scale counts only by its x.
  float scale = glm::length(Vec3(world[0]));
  _wasLeftOut = queue.ShareOfHeight(source) * Style.Size.y * scale < SmallestParticle ||
                !queue.CanShow(source, (FlightOf(Style) + glm::length(Box) / 2) * scale);
  if (_wasLeftOut) return;

  _place = TurnsWithObject ? world
                           : Mat4(Vec4(queue.Axes()[0] * scale, 0), Vec4(queue.Upright() * scale, 0),
                                  Vec4(queue.Axes()[2] * scale, 0), world[3]);
  // Seen from the plane in which they fly.
  glm::mat3 box(0);
  if (Box != Vec3(0) && scale > 0) {
    // Show adds the start to places within the plane, so the sides of the box must be given in the
    // axes of _place. With TurnsWithObject both matrices are the same and only the lengths of Box
    // remain. At scale 0 there would be no inverse.
    box = glm::inverse(glm::mat3(_place)) * glm::mat3(world);
    for (int side = 0; side < 3; ++side) box[side] *= Box[side];
  }
  _shape.Clear();
  _particles.Show(Style, Sprite ? Sprite->OuterUv() : Rect{{0, 0}, {1, 1}}, {}, _shape, box);
  DrawItem item = MakeItem(_shape, _place);
  item.MainTexture = Sprite ? Sprite->GetTexture().Get() : The<StandardMaterials>().Dot.Get();
  queue.Add(Order(queue), item);
}

}  // namespace engine
