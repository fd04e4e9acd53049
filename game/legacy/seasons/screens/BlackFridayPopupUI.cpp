/*
 * Extends the season popup with a progress bar of chests: a click on a chest explains that
 * target's reward and the progress it takes, and a refresh hands the bar the season's state and
 * items.
 */
#include "game/legacy/seasons/screens/BlackFridayPopupUI.h"

#include "engine/scene/Register.h"
#include "game/legacy/seasons/progress/BlackFridayProgressScrollDelegate.h"

namespace legacy {

COMPONENT(BlackFridayPopupUI)

void BlackFridayPopupUI::Fields(engine::Fields& f) {
  SeasonalMiniGamePopupUI::Fields(f);
  f("ProgressBarDelegate", _progressBarDelegate);
}

void BlackFridayPopupUI::OnEnable() {
  SeasonalMiniGamePopupUI::OnEnable();
  AddUntilDisabled(_progressBarDelegate->ChestClicked().Subscribe([this](int id) {
    if (!EventState()) return;
    // The clicked id serves as an index into the targets.
    auto target = EventState()->Targets().at(id);
    ExplainChest(target->RewardData(), target->ProgressTarget());
  }));
}

void BlackFridayPopupUI::Refresh() {
  SeasonalMiniGamePopupUI::Refresh();
  auto state = EventState();
  if (state && state->IsDataReady()->Value()) _progressBarDelegate->SetData(*state, Season().Items);
}

}  // namespace legacy
