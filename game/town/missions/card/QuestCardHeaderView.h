#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/missions/parts/KeyedMove.h"

namespace engine {
class Text;
}

namespace town::missions {

// Tells whose mission a card shows, and gives way to the word that it is completed.
class QuestCardHeaderView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetCompletedStatus();
  void SetNewStatus() { ShowInProgress(_newTextColor); }
  void SetInProgressStatus() { ShowInProgress(_normalTextColor); }
  void SetTitle(const std::string& key);

  void ResetAnimation(bool toEnd);
  Ref<Tween> GetCompleteTween();

 private:
  void ShowInProgress(Color titleColor);

  KeyedMove _inProgressHeader, _completeHeader;
  // It is there as long as it has a text.
  Ref<SceneObject> _titleFrame;
  Ref<Text> _titleText;
  Color _newTextColor, _normalTextColor;
  float _delay = 0, _animationDuration = 0;
};

}  // namespace town::missions
