#include "engine/draw/CardRenderer.h"

#include "engine/data/Register.h"
#include "engine/draw/Camera.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(CardRenderer)

namespace {

constexpr Color ShadowColor{0.13f, 0.17f, 0.3f, 0.5f};

// A disc of radius 1 on the ground.
const Geometry& ShadowShape() {
  static const Geometry shape = [] {
    Geometry disc;
    auto corner = [](float x, float z) { return Vertex{.Position = {x, 0, z}, .Uv0 = {x, z, 0, 0}}; };
    disc.AddQuad(corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1));
    return disc;
  }();
  return shape;
}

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
  float reach = std::max(-bounds.Min.x, bounds.Max().x);
  Bounds result;
  result.Add(Vec3(-reach, bounds.Min.y + Lift, 0));
  result.Add(Vec3(reach, bounds.Max().y + Lift, 0));
  return result;
}

void CardRenderer::AddTo(RenderQueue& queue) {
  if (!Sprite) return;
  const Mat4& world = GetTransform().LocalToWorld();
  Vec3 foot = world[3];
  Rect bounds = Sprite->Bounds();
  float scale = std::max(glm::length(Vec3(world[0])), glm::length(Vec3(world[1])));
  if (!queue.CanShow(foot, (glm::length(bounds.Size) + Lift) * scale)) return;

  glm::mat3 faced = queue.Axes() * glm::mat3(world);
  _place = Mat4(faced);
  if (FlipX) _place[0] = -_place[0];
  _place[3] = Vec4(foot + faced[1] * Lift, 1);

  DrawOrder order = Order(queue);
  if (CastsShadow) AddShadow(queue, order);
  DrawItem item = MakeItem(Sprite->Shape(), _place);
  item.MainTexture = Sprite->GetTexture().Get();
  item.Tint = Color;
  queue.Add(order, item);
}

void CardRenderer::AddShadow(RenderQueue& queue, const DrawOrder& order) {
  const Mat4& world = GetTransform().LocalToWorld();
  Vec2 foot = Sprite->Foot() * glm::length(Vec3(world[0]));
  if (FlipX) foot = {-foot.y, -foot.x};
  float width = (foot.y - foot.x) * 0.5f, reach = width * 1.25f + 0.05f;
  Vec3 right = glm::normalize(Vec3(queue.Axes()[0].x, 0, queue.Axes()[0].z));
  Vec3 away{-right.z, 0, right.x};
  Vec3 middle = Vec3(world[3]) + right * (foot.x + foot.y) * 0.5f;
  _shadowPlace = Mat4(Vec4(right * reach, 0), Vec4(0, 1, 0, 0), Vec4(away * (reach * 0.3f + 0.1f), 0), Vec4(middle, 1));

  float fade = 1 / (1 + Lift * 2);
  queue.Add(order, {.Shape = &ShadowShape(),
                    .Place = &_shadowPlace,
                    .Surface = The<StandardMaterials>().Shadow.Get(),
                    .Tint = ShadowColor.WithAlpha(ShadowColor.A * Color.A * fade)});
}

}  // namespace engine
