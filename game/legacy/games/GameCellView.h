#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/draw/Material.h"
#include "engine/math/Color.h"

namespace api {
struct ActionPointsData;
struct GameCardData;
}  // namespace api
namespace engine {
class Graphic;
class Text;
}  // namespace engine
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// A row of the list of games. Its identifier is the game's id, or says what it is. A template leaves out what its row
// doesn't have.
class GameCellView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  float GetCellHeight(bool isLocked) const;
  void SetCard(const api::GameCardData& card, const api::ActionPointsData& energy);

  std::function<void()> Clicked;

 private:
  // Only this one keeps a locked game shut.
  Ref<ui::zorvik::UIButton> _button;
  // What is there while the level can be paid for, while it can't, and while the game is locked.
  Ref<SceneObject> _ready, _notReady, _locked;
  // Hidden on a locked card.
  std::vector<Ref<SceneObject>> _hideIfLocked;
  std::vector<Ref<Text>> _costs;
  Ref<Text> _level;
  Ref<Text> _erasers, _brushes, _hooks;
  // Are brown while the game is locked.
  std::vector<Ref<Graphic>> _pictures;
  Ref<Material> _sepia;
  // Behind them. Its colour comes back with the game.
  Ref<Graphic> _ground;
  std::optional<Color> _usualGround;
  Color _sepiaGround;
  // The same as an open one, if it isn't set.
  float _lockedHeight = 0;
  Ref<Text> _lockedWords;
  // The town's level, as the backend's rules have it.
  int _opensAt = 0;
};

}  // namespace legacy
