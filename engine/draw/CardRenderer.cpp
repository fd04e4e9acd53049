/*
 * Queues a sprite as an upright card turned to the viewer, and a flat, slanted copy of it as its
 * shadow. For each queue AddTo drops what can't be seen, works out the card's place from the
 * queue's axes and adds the shadow before the card, under the same order. Both places are fields
 * because queued items point to them, so they must outlast the call.
 */
#include "engine/draw/CardRenderer.h"

#include "engine/draw/Camera.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(CardRenderer)

namespace {

constexpr Color ShadowColor{0.13f, 0.17f, 0.3f, 0.42f};
// Where the top of something of height 1 throws its shadow: to the right and away from the viewer.
constexpr Vec2 ShadowReach{0.5f, 0.42f};
// How far it begins before the foot, so that things are seen to stand on the ground.
constexpr float ShadowStart = 0.07f;

}  // namespace

CardRenderer::CardRenderer() : Renderer(The<StandardMaterials>().Card) {}

void CardRenderer::Fields(engine::Fields& f) {
  Renderer::Fields(f);
  f("Sprite", Sprite);
  f("Color", Color);
  f("FlipX", FlipX);
}

// As if it stood upright, which is close enough for whatever turns with the viewer.
Bounds CardRenderer::LocalBounds() const {
  if (!Sprite) return {};
  Rect bounds = Sprite->Bounds();
  // The farther side counts for both, so the bounds also hold when FlipX mirrors the picture: -1
  // to 3 becomes -3 to 3.
  float reach = std::max(-bounds.Min.x, bounds.Max().x);
  Bounds result;
  result.Add(Vec3(-reach, bounds.Min.y + Lift, 0));
  result.Add(Vec3(reach, bounds.Max().y + Lift, 0));
  return result;
}

Mat4 CardRenderer::PlaceFor(const glm::mat3& axes) const {
  const Mat4& world = GetTransform().LocalToWorld();
  // The object's own turn and scale come first, then the viewer's axes. Lift goes along the
  // resulting up axis and so grows with the scale: 0.5 at height 2 raises the card by 1.
  glm::mat3 faced = axes * glm::mat3(world);
  Mat4 place(faced);
  if (FlipX) place[0] = -place[0];
  place[3] = Vec4(Vec3(world[3]) + faced[1] * Lift, 1);
  return place;
}

void CardRenderer::AddTo(RenderQueue& queue) {
  if (!Sprite) return;
  const Mat4& world = GetTransform().LocalToWorld();
  Vec3 foot = world[3];
  Rect bounds = Sprite->Bounds();
  float scale = std::max(glm::length(Vec3(world[0])), glm::length(Vec3(world[1])));
  // A sprite of 3 x 4 with Lift 1 and scale 2 is given a radius of (5 + 1) * 2 = 12.
  if (!queue.CanShow(foot, (glm::length(bounds.Size) + Lift) * scale)) return;

  _place = PlaceFor(queue.Axes());
  DrawOrder order = Order(queue);
  if (CastsShadow) AddShadow(queue, order);
  DrawItem item = MakeItem(Sprite->Shape(), _place);
  item.MainTexture = Sprite->GetTexture().Get();
  item.Tint = Color;
  queue.Add(order, item);
}

void CardRenderer::AddShadow(RenderQueue& queue, const DrawOrder& order) {
  // Flattened onto the ground, so the viewer's right must not point straight up or down, or there
  // would be no length to normalize.
  Vec3 right = glm::normalize(Vec3(queue.Axes()[0].x, 0, queue.Axes()[0].z));
  Vec3 away{-right.z, 0, right.x};
  Vec3 reach = right * ShadowReach.x + away * ShadowReach.y;
  glm::mat3 standing = glm::mat3(GetTransform().LocalToWorld());
  float width = glm::length(standing[0]) * (FlipX ? -1.0f : 1.0f), height = glm::length(standing[1]);
  Vec3 foot = Vec3(GetTransform().LocalToWorld()[3]) + (reach * Lift - away * ShadowStart) * height;
  // The sprite's height runs along the ground here. Only the lengths of the object's axes are
  // used, so tilting the card doesn't tilt its shadow.
  _shadowPlace = Mat4(Vec4(right * width, 0), Vec4(reach * height, 0), Vec4(0, 1, 0, 0), Vec4(foot, 1));

  // Higher things have fainter shadows: Lift 1 halves the alpha, from 0.42 to 0.21 for an opaque
  // card.
  float fade = 1 / (1 + Lift);
  queue.Add(order, {.Shape = &Sprite->RoomyShape(),
                    .Place = &_shadowPlace,
                    .Surface = The<StandardMaterials>().Shadow.Get(),
                    .MainTexture = Sprite->GetTexture().Get(),
                    .Tint = ShadowColor.WithAlpha(ShadowColor.A * Color.A * fade)});
}

}  // namespace engine
