/*
 * Queues screens of the older town's seasons and enters them one by one. A click on a show button
 * reads both fields and adds a turn for each pair of game and season; OnUpdate runs the front turn
 * once the town's idle screen is active. Hiding the canvas drops no turns.
 */
#include "game/tools/towns/SeasonalFeatureUI.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextField.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "game/tools/models/PartsOf.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools {

COMPONENT(SeasonalFeatureUI)

namespace {

std::vector<std::string> IdsIn(const TextField& field) {
  auto ids = PartsOf(field.GetText(), ',');
  // An empty field or a stray comma gives no id, so no turn is made with an empty one.
  std::erase(ids, "");
  return ids;
}

}  // namespace

void SeasonalFeatureUI::Fields(engine::Fields& f) {
  f("CanvasObject", _canvasObject);
  f("InputFieldGameIds", _inputFieldGameIds);
  f("InputFieldSeasonalIds", _inputFieldSeasonalIds);
  f("ButtonShowLanding", _buttonShowLanding);
  f("ButtonShowStart", _buttonShowStart);
  f("ButtonShowComplete", _buttonShowComplete);
  f("ButtonShowElapsed", _buttonShowElapsed);
  f("ButtonHideCanvas", _buttonHideCanvas);
}

void SeasonalFeatureUI::OnStart() {
  LeadTo<legacy::SeasonalShowState>(_buttonShowLanding);
  LeadTo<legacy::MainToSeasonalOpenEventState>(_buttonShowStart);
  LeadTo<legacy::MainToSeasonalCloseEventState>(_buttonShowComplete);
  LeadTo<legacy::MainToSeasonalElapsedEventState>(_buttonShowElapsed);
  AddTo(this, _buttonHideCanvas->Clicked().Subscribe([this] { _canvasObject->SetActive(false); }));
}

template <class State>
void SeasonalFeatureUI::LeadTo(const Ref<ui::quor::UiButton>& button) {
  AddTo(this, button->Clicked().Subscribe([this] {
    auto seasons = IdsIn(*_inputFieldSeasonalIds);
    for (auto& game : IdsIn(*_inputFieldGameIds)) {
      // Games 1,2 with seasons 7,8 queue up as 1-7, 1-8, 2-7, 2-8. Both ids are copied, since the
      // turn runs after these lists are gone.
      for (auto& season : seasons) _turns.push_back([game, season] { State::EnterToState(game, season); });
    }
    if (!_turns.empty()) _canvasObject->SetActive(false);
  }));
}

// The menus enter no state that they are in already, and two such screens would lie on each other.
void SeasonalFeatureUI::OnUpdate() {
  if (_turns.empty()) return;
  auto active = core::graph::StateMachine::GetActiveNode();
  if (!active || active->StateId != "main_screen_idle") return;
  // Off the queue before it runs, so a turn that throws isn't tried again in the next frame.
  auto turn = std::move(_turns.front());
  _turns.pop_front();
  turn();
}

}  // namespace tools
