#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/missions/parts/KeyedMove.h"

namespace engine {
class Text;
}

namespace town::missions {

// What a mission asks for, in words and in numbers. When it is completed, its number rolls in like that of a counter.
class QuestCardDescriptionView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetTitleText(const std::string& key);
  void SetDescriptionText(const std::string& key);
  void SetTaskText(const std::string& key);
  void SetProgress(int current, int target);

  void ResetAnimation(bool toEnd);
  Ref<Tween> GetCompleteTween();

 private:
  void ShowMainText(bool isMain);

  Ref<Text> _titleText, _descriptionText, _taskText;
  // The main one takes the room in the line; the other rolls in before it.
  Ref<Text> _progressCurrentTextMain, _progressCurrentAnimatedText, _progressTargetText;
  // The line of the numbers, the number that rolls out, and the one that rolls in.
  KeyedMove _textMove, _previousTextMove, _currentTextMove;
  float _delay = 0, _animationDuration = 0, _textAnimationDuration = 0;
};

}  // namespace town::missions
