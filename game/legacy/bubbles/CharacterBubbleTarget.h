#pragma once

#include "engine/scene/Transform.h"
#include "game/core/input/IInteractable.h"
#include "game/core/input/IOrdered.h"
#include "game/legacy/bubbles/IBubbleTarget.h"

namespace engine {
class Collider;
}

namespace legacy {

// Goes with one of the map's people, for a bubble over their head. It follows the head up and down, only more calmly,
// and can be tapped while somebody has activated it.
class CharacterBubbleTarget final : public Component, public IBubbleTarget, public IInteractable, public IOrdered {
 public:
  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;

  Ref<Object> InteractData() const override { return const_cast<CharacterBubbleTarget*>(this); }
  int Order() const override { return _clickableOrder; }

  Ref<Transform> BubbleTransform() const override { return &GetTransform(); }
  Ref<BaseBounds> BubbleBounds() const override { return _bubbleBounds; }
  void Activate() override;
  void Deactivate() override;

  // Has it follow the head of this figure. Without a head, it stays where it is.
  void SetFigure(const Transform& figure);

 private:
  void MoveTowardsHead(float share);

  Ref<BaseBounds> _bubbleBounds;
  Ref<Collider> _collider;
  std::string _targetBone = "Head";
  // The part of its way that it makes in a second.
  float _bubbleLerpFactor = 4;
  int _clickableOrder = -1;

  Ref<Transform> _verticalTarget;
};

}  // namespace legacy
