#pragma once

#include "game/legacy/seasons/screens/SeasonalScreenUI.h"

namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Tells something about a season over the town, and has one button.
class SeasonalEventUI : public SeasonalScreenUI {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 protected:
  virtual void OnButtonClicked() = 0;
  // What the button of a screen that closes leads to, once that has gone.
  virtual void OnCompleteDefaultAction() {}

 private:
  Ref<ui::zorvik::UIButton> _button;
};

// A season begins.
class SeasonalOpenEventUI : public SeasonalEventUI {
 public:
  static constexpr auto SeasonalTemplate = &SeasonalEventTemplate::SeasonalOpenEventUI;

  // In place of the season's popup.
  void SetButtonHandler(Callback handler) { _buttonHandler = std::move(handler); }

 private:
  void OnButtonClicked() override;

  Callback _buttonHandler;
};

// Everything is won, or one target.
class SeasonalCloseEventUI : public SeasonalEventUI {
 public:
  static constexpr auto SeasonalTemplate = &SeasonalEventTemplate::SeasonalCloseEventUI;

  void Fields(engine::Fields& f) override;

  // What it is to tell, and what follows when it has gone: once.
  void TellOfSeason(Callback onHide) { Tell(false, std::move(onHide)); }
  // The season's popup takes its place over the same blurred town.
  void TellOfTarget(Callback onHide) { Tell(true, std::move(onHide)); }

 protected:
  void OnButtonClicked() override;
  void OnCompleteDefaultAction() override { TryInvoke(std::exchange(_onHide, {})); }

 private:
  void Tell(bool isTarget, Callback onHide);

  Ref<SceneObject> _seasonWords, _targetWords;
  bool _isTarget = false;
  Callback _onHide;
};

// Its time is over.
class SeasonalElapsedEventUI : public SeasonalEventUI {
 public:
  static constexpr auto SeasonalTemplate = &SeasonalEventTemplate::SeasonalElapsedEventUI;

  void Fields(engine::Fields& f) override;

 protected:
  void OnButtonClicked() override;
  void OnCompleteDefaultAction() override;

 private:
  std::string _toMainMenuState = "main_screen_show";
};

}  // namespace legacy
