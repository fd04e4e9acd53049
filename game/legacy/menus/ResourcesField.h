#pragma once

#include "game/api/player/ActionPointsData.h"
#include "game/legacy/menus/MSElement.h"

namespace ui::quor {
class DynamicTextView;
}

namespace legacy {

class EnergyCounterField;

// How the counters are framed: beside the player's picture they are joined to it, and alone they are round on both
// sides.
enum class FitMode { SquareEdge, RoundEdge };

// The player's energy and coins. A tap on the coins explains them.
class ResourcesField final : public MSElement {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void SetInteractable(bool interactable) override;
  // Asks the backend at the first time, and whenever there is news.
  void Load() override;
  // Shows what the game knows already.
  void Refresh() override;

  // For a reward on its way, which is counted as it arrives.
  void SetEnergy(int energy, bool immediate);
  void SetCoins(int coins, bool immediate);

  void SetFitMode(FitMode fitMode);
  FitMode CurrentFitMode() const { return _fitMode; }

  // In place of the explanation. With none it comes again.
  void SetCoinsClickAction(std::function<void()> action) { _coinsClickAction = std::move(action); }

 private:
  void ShowEnergy(const api::ActionPointsData& data);
  void OnCoinsClicked();

  Ref<EnergyCounterField> _energyField;
  Ref<ui::quor::DynamicTextView> _coinsField;
  Ref<ui::zorvik::UIButton> _coinsButton;
  // Moves between the places of the two modes: beside the picture, and at the edge.
  Ref<ui::zorvik::AnchorPositionTargets> _plate;
  std::vector<Ref<SceneObject>> _squareEdgeObjects;

  FitMode _fitMode = FitMode::SquareEdge;
  bool _isLoaded = false;
  std::function<void()> _coinsClickAction;
};

}  // namespace legacy
