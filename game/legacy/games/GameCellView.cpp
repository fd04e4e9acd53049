/*
 * Draws one card of the list of games from the card's data and the player's energy. SetCard sorts
 * the card into ready, not ready or locked and sets every dependent part anew, because the list
 * fills a cell again whenever it becomes visible or the energy changes. Taps go out through
 * Clicked, which the list's screen sets.
 */
#include "game/legacy/games/GameCellView.h"

#include "engine/canvas/Graphic.h"
#include "engine/draw/Material.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/api/minigames/GameCardData.h"
#include "game/api/player/ActionPointsData.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/widgets/HighlightGlow.h"

namespace legacy {

COMPONENT(GameCellView)

namespace {

// Single parts may be missing from a template, so they are checked here and in SetCard. The
// entries of the lists, such as _costs and _pictures, are used unchecked.
void Show(const Ref<SceneObject>& part, bool isShown) {
  if (part) part->SetActive(isShown);
}

void ShowCount(const Ref<Text>& field, int count) {
  if (field) field->SetText(fmt::to_string(count));
}

}  // namespace

void GameCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Button", _button);
  f("Ready", _ready);
  f("NotReady", _notReady);
  f("Locked", _locked);
  f("HideIfLocked", _hideIfLocked);
  f("Costs", _costs);
  f("Level", _level);
  f("Erasers", _erasers);
  f("Brushes", _brushes);
  f("Hooks", _hooks);
  f("Pictures", _pictures);
  f("Sepia", _sepia);
  f("Ground", _ground);
  f("SepiaGround", _sepiaGround);
  f("LockedHeight", _lockedHeight);
  f("LockedWords", _lockedWords);
  f("OpensAt", _opensAt);
}

void GameCellView::OnEnable() {
  if (_button) AddUntilDisabled(_button->Clicked().Subscribe([this] { TryInvoke(Clicked); }));
}

float GameCellView::GetCellHeight(bool isLocked) const {
  return isLocked && _lockedHeight > 0 ? _lockedHeight : RectOf(*this).Size().y;
}

void GameCellView::SetCard(const api::GameCardData& card, const api::ActionPointsData& energy) {
  bool isOpen = card.Status == data::MiniGameLockStatus::UNLOCKED;
  // The exact price is enough: with a cost of 5, an amount of 5 is ready and 4 is not.
  bool canPay = energy.IsInfinite || energy.CurrentAmount >= card.StartActionPoints;
  if (_button) _button->SetInteractable(isOpen);
  Show(_ready, isOpen && canPay);
  Show(_notReady, isOpen && !canPay);
  Show(_locked, !isOpen);
  if (_lockedWords) _lockedWords->SetText(Localize("{@ui_games_locked}").With(_opensAt));
  for (auto& part : _hideIfLocked) Show(part, isOpen);
  for (auto& cost : _costs) cost->SetText(energy.IsInfinite ? "∞" : fmt::to_string(card.StartActionPoints));
  if (_level) _level->SetText(Localize("{@ui_minigames_level}").With(card.CurrentLevel));
  // A card without boosts leaves the three counts as they were.
  if (card.Boosts) {
    ShowCount(_erasers, card.Boosts->EraserCounter);
    ShowCount(_brushes, card.Boosts->BrushCounter);
    ShowCount(_hooks, card.Boosts->HookCounter);
  }
  for (auto& picture : _pictures) picture->SetMaterial(isOpen ? nullptr : _sepia);
  if (_ground) {
    // The colour is stored before the first change, and only once. Read any later, it could be the
    // sepia of a locked card, and an opened game would stay brown.
    if (!_usualGround) _usualGround = _ground->GetColor();
    _ground->SetColor(isOpen ? *_usualGround : _sepiaGround);
  }
  ui::zorvik::SetHighlight(this, card.Highlight);
}

}  // namespace legacy
