/*
 * Goes through the result scenarios one by one on a single widget, with made-up data for each.
 * OnStart loads the sounds, builds the widget on a shared data property and shows the first
 * result; Next hides it, and the following one appears when that is done. ResultFor also serves
 * other pages that need such data.
 */
#include "game/tools/widgets/arcade/ResultsPage.h"

#include "engine/assets/TextAsset.h"
#include "engine/files/File.h"
#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Text.h"
#include "game/minigames/frame/events/EventTarget.h"
#include "game/minigames/frame/results/ResultWidget.h"
#include "game/tools/widgets/WidgetPage.h"
#include "game/tools/widgets/media/MadeFiles.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(ResultsPage)

using minigames::frame::EventTarget;
using minigames::frame::ResultData;
using minigames::frame::ResultScenario;

// The numbers fit the scenario: 60 + 30 = 90 stays below the second target's 100, 85 + 30 = 115
// passes it, and 180 + 30 = 210 passes the third one's 200.
ResultData ResultFor(ResultScenario scenario) {
  ResultData data{.TargetId = 2, .ProgressBeforeScore = 60, .ScoreAmount = 30, .Scenario = scenario, .Overflow = true};
  api::RewardData coins, energy, gems;
  coins.Resources = 100;
  energy.ActionPoints = 5;
  gems.GlintraPoints = 20;
  std::pair<int, api::RewardData> targets[] = {{50, coins}, {100, energy}, {200, gems}};
  for (int id = 1; auto& [progress, reward] : targets) {
    // Ids run from 1 to 3, and TargetId refers to them.
    data.AllTargets[id] = New<EventTarget>({.Id = id, .RewardData = reward, .ProgressTarget = progress});
    ++id;
  }
  using enum ResultScenario;
  switch (scenario) {
    case Lose:
    case Win: break;
    case WinNextAvailable:
    case WinNextLocked: data.ProgressBeforeScore = 85; break;
    case WinLastTarget: data.TargetId = 3, data.ProgressBeforeScore = 180; break;
    default: data.ProgressBeforeScore = 100;
  }
  return data;
}

void ResultsPage::Fields(engine::Fields& f) {
  f("Result", Result);
  f("ScoreSprite", ScoreSprite);
  f("Next", Next);
  f("Name", Name);
  f("Scenario", Scenario);
}

void ResultsPage::OnStart() {
  for (auto& file : MadeFiles("catalogs", ".bank")) {
    if (file.stem() != "results") continue;
    The<Sounds>().LoadBank(*New<TextAsset>(file.stem(), ReadFile(file)));
    // Remembered so that OnDestroy unloads just the banks that were loaded here.
    _banks.push_back(file.stem());
  }
  _data = AddTo(this, New<Property<ResultData>>());
  _widget = AddTo(this, New<minigames::frame::ResultWidget>(Result, _data, ScoreSprite));
  AddTo(this, Next->Clicked().Subscribe([this] {
    // Wraps to 0 after the last one, which relies on the scenarios being numbered from 0 without
    // gaps.
    Scenario = (Scenario + 1) % int(EnumMembers<ResultScenario>().size());
    _widget->Hide(OnBehalfOf(this, [this] { Show(); }));
  }));
  Show();
}

void ResultsPage::OnDestroy() {
  for (auto& bank : _banks) The<Sounds>().UnloadBank(bank);
}

void ResultsPage::Show() {
  auto scenario = ResultScenario(Scenario);
  Name->SetText(TitleOf(NameOf(scenario)));
  // The data is set before the widget shows, so it doesn't come up with the last result.
  _data->Set(ResultFor(scenario));
  _widget->Enable();
  _widget->Show([] {});
}

}  // namespace tools::widgets
