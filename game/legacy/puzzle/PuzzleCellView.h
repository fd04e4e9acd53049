#pragma once

#include "engine/canvas/ListScroller.h"

namespace engine {
class Text;
}
namespace ui::town {
class SpriteLoader;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

struct PuzzleNetworkData;

// A picture in a list of them: complete, on the way or still closed. Each of these has a template, which lacks what the
// others show.
class PuzzleCellView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;

  // What a tap leads to is the state in which the story is shown.
  void SetData(const PuzzleNetworkData& stories, int story, std::string toState);

 private:
  void ShowPicture();

  Ref<ui::town::SpriteLoader> _puzzleImage;
  Ref<Text> _storyName, _countText;
  // Somebody in town has the next piece.
  Ref<SceneObject> _newStar;
  Ref<ui::zorvik::UIButton> _button;

  int _story = 0;
  std::string _picture, _toState;
};

}  // namespace legacy
