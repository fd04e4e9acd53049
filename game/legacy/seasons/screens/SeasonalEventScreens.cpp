/*
 * Runs the one-button screens that announce a season's beginning, a win and its end. The base
 * passes each click on to `OnButtonClicked`; the opening screen acts at once, while the other two
 * first play their hide animation and then go on in `OnCompleteDefaultAction`.
 */
#include "game/legacy/seasons/screens/SeasonalEventScreens.h"

#include "engine/scene/Register.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

COMPONENT(SeasonalOpenEventUI)
COMPONENT(SeasonalCloseEventUI)
COMPONENT(SeasonalElapsedEventUI)

void SeasonalEventUI::Fields(engine::Fields& f) {
  SeasonalScreenUI::Fields(f);
  f("Button", _button);
}

void SeasonalEventUI::OnEnable() {
  SeasonalScreenUI::OnEnable();
  AddUntilDisabled(_button->Clicked().Subscribe([this] { OnButtonClicked(); }));
}

void SeasonalOpenEventUI::OnButtonClicked() {
  // The cast gives both branches the type void, whatever entering the state returns.
  _buttonHandler ? _buttonHandler() : void(SeasonalShowState::EnterToState(GameBusinessId(), SeasonalBusinessId()));
}

void SeasonalCloseEventUI::Fields(engine::Fields& f) {
  SeasonalEventUI::Fields(f);
  f("SeasonWords", _seasonWords);
  f("TargetWords", _targetWords);
}

// Has to come before the click, which reads `_isTarget` and later uses up `_onHide`.
void SeasonalCloseEventUI::Tell(bool isTarget, Callback onHide) {
  _isTarget = isTarget;
  _onHide = std::move(onHide);
  _seasonWords->SetActive(!isTarget);
  _targetWords->SetActive(isTarget);
}

void SeasonalCloseEventUI::OnButtonClicked() {
  // After a target the popup follows, so backplate and snapshot stay; after the whole season both
  // go.
  Screen()->PlayHideAnimation({.FadeOutBackplate = !_isTarget, .DisableSnapshot = !_isTarget},
                              OnBehalfOf(this, [this] { OnCompleteDefaultAction(); }));
}

void SeasonalElapsedEventUI::Fields(engine::Fields& f) {
  SeasonalEventUI::Fields(f);
  f("ToMainMenuState", _toMainMenuState);
}

void SeasonalElapsedEventUI::OnButtonClicked() {
  Screen()->PlayHideAnimation({}, OnBehalfOf(this, [this] { OnCompleteDefaultAction(); }));
}

void SeasonalElapsedEventUI::OnCompleteDefaultAction() {
  core::graph::StateMachine::ChangeState(_toMainMenuState);
  The<core::TimeScaler>().Play();
}

}  // namespace legacy
