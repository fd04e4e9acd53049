#pragma once

#include "game/content/TemplatePool.h"
#include "game/core/input/IInteractable.h"
#include "game/core/input/IOrdered.h"
#include "game/ui/bubbles/BaseBubbleAnimation.h"
#include "game/ui/bubbles/SceneConstraint.h"

namespace ui::bubbles {

// A bubble that floats in the scene. One with a collider can be touched.
class BubbleView final : public Component, public content::IPoolableContent, public IInteractable, public IOrdered {
 public:
  // May be missing.
  Ref<BaseBubbleAnimation> Animation;
  Ref<bubbles::SceneConstraint> SceneConstraint;

  void Fields(engine::Fields& f) override;

  // Its object's name, unless it has one of its own.
  std::string Key() const override { return _key.empty() ? Owner().Name() : _key; }
  Ref<Object> InteractData() const override { return const_cast<BubbleView*>(this); }
  // That of the town's people, who are always behind it.
  int Order() const override { return -1; }

  // Whether what was touched is a bubble over this place.
  static bool IsOver(const Ref<Transform>& place, const Ref<Object>& touched);

 private:
  std::string _key;
};

}  // namespace ui::bubbles
