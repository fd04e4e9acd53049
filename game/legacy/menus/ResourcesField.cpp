/*
 * Shows the player's energy and coins and keeps them current while it is enabled. Each number
 * comes from its own parser, and the main screen's data stands in while that parser has nothing
 * loaded. Load sends requests and calls Refresh, which shows what is known at once; the answers
 * come later through the subscriptions made in OnEnable. Both numbers are rounded in SetEnergy and
 * SetCoins, whoever sets them.
 */
#include "game/legacy/menus/ResourcesField.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/core/ext/RoundOff.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/legacy/menus/EnergyCounterField.h"
#include "game/ui/quor/text/DynamicTextView.h"
#include "game/ui/zorvik/animation/Targets.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(ResourcesField)

namespace {

constexpr int MostCounted = 10000000;
constexpr core::Rounding EnergyRounding{.Min = 1000, .Max = MostCounted, .MaxRound = "999k+"},
    CoinsRounding{.Min = 100000, .Max = MostCounted, .MaxRound = "999k+"};

Ref<api::ActionPointsParser> Energy() { return The<api::ApiData>().Get<api::ActionPointsParser>(); }
Ref<api::ResourcesParser> Coins() { return The<api::ApiData>().Get<api::ResourcesParser>(); }

}  // namespace

void ResourcesField::Fields(engine::Fields& f) {
  MSElement::Fields(f);
  f("EnergyField", _energyField);
  f("CoinsField", _coinsField);
  f("CoinsButton", _coinsButton);
  f("Plate", _plate);
  f("SquareEdgeObjects", _squareEdgeObjects);
}

void ResourcesField::OnEnable() {
  MSElement::OnEnable();
  AddUntilDisabled(_coinsButton->Clicked().Subscribe([this] { OnCoinsClicked(); }));
  AddUntilDisabled(
      Energy()->DataChanged().Subscribe([this](const api::ActionPointsData& energy) { ShowEnergy(energy); }));
  AddUntilDisabled(Coins()->DataChanged().Subscribe(
      [this](const api::UserResourcesData& coins) { SetCoins(coins.ResourcesAmount, false); }));
  // Catches up with what has changed while the field was disabled and had no subscriptions.
  Refresh();
}

void ResourcesField::SetInteractable(bool interactable) {
  MSElement::SetInteractable(interactable);
  _coinsButton->SetInteractable(interactable);
}

void ResourcesField::Load() {
  // `exchange` gives the old value, so this is true just once in the life of the field. That first
  // time both requests go out whatever IsRequestNeed says.
  bool isFirst = !std::exchange(_isLoaded, true);
  if (isFirst || Energy()->IsRequestNeed()) Energy()->RequestData(true);
  if (isFirst || Coins()->IsRequestNeed()) Coins()->RequestData(true);
  Refresh();
}

void ResourcesField::Refresh() {
  // The town has waited for this one, where the others may still be on their way.
  auto& screen = The<api::ApiData>().Get<api::MainScreenParser>()->GetLoadedData();
  if (Energy()->GetLoadedData()) {
    // Must come before the data is read in the next line, which would otherwise show the amount
    // from before the recalculation.
    Energy()->RecalculateLocalData();
    ShowEnergy(*Energy()->GetLoadedData());
  } else if (screen) {
    // Only an amount is known here, so the energy field gets no ActionPointsData until its own
    // parser has some. If neither source is loaded, the field keeps what it shows.
    SetEnergy(screen->ActionPoints, true);
  }
  if (auto& coins = Coins()->GetLoadedData()) {
    SetCoins(coins->ResourcesAmount, false);
  } else if (screen) {
    SetCoins(screen->Resources, true);
  }
}

void ResourcesField::ShowEnergy(const api::ActionPointsData& data) {
  _energyField->SetEnergyData(data);
  SetEnergy(data.CurrentAmount, false);
}

void ResourcesField::SetEnergy(int energy, bool immediate) {
  _energyField->SetCount(RoundOff(energy, EnergyRounding), immediate);
}

void ResourcesField::SetCoins(int coins, bool immediate) {
  auto count = RoundOff(coins, CoinsRounding);
  immediate ? _coinsField->SetText(count) : _coinsField->SetTextAndAnimate(count);
}

void ResourcesField::SetFitMode(FitMode fitMode) {
  constexpr float TimeToMove = 0.25f;
  _fitMode = fitMode;
  for (auto& object : _squareEdgeObjects) object->SetActive(fitMode == FitMode::SquareEdge);
  // The mode's number picks the plate's place, 0 for SquareEdge and 1 for RoundEdge, so the order
  // of the enum must match the places set up in the template. The objects above switch at once,
  // while the plate takes a quarter of a second.
  MoveAnchoredTo(_plate, Vec2(_plate->GetValue(int(fitMode))), TimeToMove)->SetEase(_plate->Curve());
}

void ResourcesField::OnCoinsClicked() {
  if (_coinsClickAction) return TryInvoke(_coinsClickAction);
  core::graph::StateMachine::ChangeState("resources_screen_show");
}

}  // namespace legacy
