#pragma once

#include "engine/scene/Component.h"
#include "game/core/input/IInteractable.h"
#include "game/core/input/IOrdered.h"

namespace ui {
class MiningStar;
}

namespace legacy {

// A star over a building that has something to give, in the colour of the building's partner. A finger that hits both
// means the star, but a bubble before it comes first.
class MiningStarView final : public Component, public IInteractable, public IOrdered {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  Ref<Object> InteractData() const override { return const_cast<MiningStarView*>(this); }
  int Order() const override { return 0; }

  void SetCategory(std::string_view category);
  // Without it, touches reach what is behind the star.
  void SetClickable(bool isClickable);

  bool IsShown() const;
  void PlayShow();
  // Calls back once it can't be seen any more.
  void PlayHide(std::function<void()> complete);

  // The more were tapped in a row, the higher it sounds.
  void PlayTapSound(int pitch);

  // Of the building's description.
  int64_t MetaId = 0;

 private:
  Ref<ui::MiningStar> _star;
  // Named after their categories. The first is also for all others.
  std::vector<Ref<SceneObject>> _looks;
  // Of its collider, while it can be touched.
  float _colliderRadius = 0;
};

}  // namespace legacy
