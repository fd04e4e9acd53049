#pragma once

#include "engine/collide/BoxCollider.h"
#include "engine/math/Color.h"
#include "engine/math/Rect.h"
#include "engine/models/ModelRenderer.h"
#include "engine/physics/Body.h"
#include "engine/tweens/Tween.h"
#include "game/content/TemplatePool.h"
#include "game/minigames/stack/rules/StackLevel.h"

namespace minigames::stack {

// A block, whether it travels, stands in the tower or falls.
class BlockView final : public Component, public content::IPoolableContent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override { DisablePhysics(); }
  void OnDisable() override;

  std::string Key() const override { return ViewId; }

  Vec3 Position() const { return GetTransform().Position(); }
  void Teleport(Vec3 position) { GetTransform().SetPosition(position); }
  void Translate(Vec3 offset) { GetTransform().SetPosition(Position() + offset); }
  // As seen from above.
  Rect GetRect() const;
  void SetRect(const Rect& rect);
  // As from the pool: whole, upright and in the middle.
  void Reset();

  // How high it is in the colours of the tower.
  void SetTone(float height);

  // Lets it fall, pushed away from a direction; without one it neither flies nor spins.
  void Kick(Vec3 direction);
  void Squash();

  std::string ViewId;
  BlockType Type = BlockType::Normal;
  float Height = 0.32f;
  // Its own, if it is to have one.
  Color Paint{0, 0, 0, 0};
  // On being cut off.
  float Force = 10, Torque = 50;
  Vec3 SquashScale{0.08f, -0.2f, 0.08f};
  float SquashDuration = 0.3f;

  Ref<ModelRenderer> Slab;
  Ref<engine::Body> Body;
  Ref<BoxCollider> Collider;
  // What lies on top of it, if anything.
  Ref<Transform> Emblem;

 private:
  void DisablePhysics();

  Vec2 _size{1, 1};
  Ref<Model> _whole;
  Ref<Tween> _squash;
};

}  // namespace minigames::stack
