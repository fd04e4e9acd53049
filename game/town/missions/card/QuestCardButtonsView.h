#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/missions/logic/MissionsConfig.h"
#include "game/town/missions/parts/KeyedMove.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace town::missions {

// The button of a card, with the colour and the sign of what it leads to.
class ButtonView final : public UiComponent {
 public:
  // Its parts that move when it is revealed.
  std::vector<KeyedMove> AnimatedRects;

  void Fields(engine::Fields& f) override;

  void SetText(const std::string& key);
  void SetIcon(Ref<Sprite> icon);
  void SetFill(Color color);
  void SetLoading(bool isLoading);
  Observable<> Clicked() const;

 private:
  Ref<ui::quor::UiButton> _button;
  Ref<Text> _textMesh;
  Ref<Image> _iconImage, _fillImage, _edgeImage;
  Ref<SceneObject> _loader;
};

// The place of that button. When a mission is completed, the button is revealed from the left.
class QuestCardButtonsView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Without a text there is no button.
  void SetButtonView(const MissionLook& look, const std::string& textKey);
  void SetButtonLoading(bool isLoading) { _button->SetLoading(isLoading); }
  Observable<> Clicked() const { return _button->Clicked(); }

  void ResetAnimation(bool toEnd);
  Ref<Tween> GetCompleteTween();

 private:
  Ref<ButtonView> _button;
  Ref<Image> _buttonMask;
  float _delay = 0, _fillDuration = 0;
  ui::quor::TweenEase _fillEase;
};

}  // namespace town::missions
