#pragma once

#include "game/town/map/views/ItemViewFactory.h"
#include "game/town/population/characters/CharacterContainerView.h"

namespace town::population {

// Puts the model of a character into a container, which takes its name.
class CharacterViewFactory final : public map::ItemViewFactory<CharacterContainerView> {
 public:
  using ItemViewFactory::ItemViewFactory;

 private:
  void SetUp(const Ref<CharacterContainerView>& container, const Ref<SceneObject>& model, const std::string&) override;
  void TearDown(const Ref<CharacterContainerView>& container) override;
};

}  // namespace town::population
