/*
 * Adds the shape of a sprite to the queue as one item, with its texture and colour. Mirroring is a
 * scale of -1 around the pivot, and `LocalBounds` and `AddTo` each apply it, so they have to stay
 * in agreement.
 */
#include "engine/draw/SpriteRenderer.h"

#include "engine/draw/StandardMaterials.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(SpriteRenderer)

SpriteRenderer::SpriteRenderer() : Renderer(The<StandardMaterials>().Image) {}

void SpriteRenderer::Fields(engine::Fields& f) {
  Renderer::Fields(f);
  f("Sprite", Sprite);
  f("Color", Color);
  f("FlipX", FlipX);
  f("FlipY", FlipY);
}

Bounds SpriteRenderer::LocalBounds() const {
  if (!Sprite) return {};
  Rect bounds = Sprite->Bounds();
  Vec2 flip{FlipX ? -1 : 1, FlipY ? -1 : 1};
  Bounds result;
  // Mirroring swaps the lower and upper ends: -1 to 3 becomes 1 to -3. Adding both as points puts
  // them in order again.
  result.Add(Vec3(bounds.Min * flip, 0));
  result.Add(Vec3(bounds.Max() * flip, 0));
  return result;
}

void SpriteRenderer::AddTo(RenderQueue& queue) {
  if (!Sprite) return;
  const Mat4* place = &GetTransform().LocalToWorld();
  if (FlipX || FlipY) {
    // `glm::scale` multiplies from the right, so the mirroring happens in the sprite's own
    // coordinates, where the pivot is the origin.
    _flipped = glm::scale(*place, {FlipX ? -1 : 1, FlipY ? -1 : 1, 1});
    place = &_flipped;
  }
  DrawItem item = MakeItem(Sprite->Shape(), *place);
  item.MainTexture = Sprite->GetTexture().Get();
  item.Tint = Color;
  queue.Add(Order(queue), item);
}

}  // namespace engine
