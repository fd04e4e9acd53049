/*
 * Runs the scrolling list of games on the rows that GamesScreenLogic composes. Load waits for
 * them, Open stores them in _items and chooses where the list stands, and the scroller then asks
 * its delegate for templates and heights. Fill joins a visible cell with its card and with the
 * current energy. A tap notes the scroll position in GamesListPlace, which is still there when the
 * town comes back.
 */
#include "game/legacy/games/GamesScreenUI.h"

#include "engine/scene/Register.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/legacy/games/GameCellView.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace legacy {

COMPONENT(GamesScreenUI)

namespace {

Ref<api::ActionPointsParser> Energy() { return The<api::ApiData>().Get<api::ActionPointsParser>(); }

}  // namespace

void GamesScreenUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("List", _list);
  f("Cells", _cells);
}

void GamesScreenUI::OnAwake() {
  AddContentRaycaster(_list->Scroll());
  _list->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int index) { return TemplateOf(_items.at(size_t(index)).CellId); },
      .GetCellsCount = [this] { return int(_items.size()); },
      .GetCellSize =
          [this](int index) {
            auto& item = _items.at(size_t(index));
            bool isLocked = item.Card && item.Card->Status == data::MiniGameLockStatus::LOCKED;
            return TemplateOf(item.CellId)->GetCellHeight(isLocked);
          },
  }));
  AddTo(this, _list->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    if (cell->IsActive()) Fill(cell.As<GameCellView>());
  }));
}

void GamesScreenUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(Energy()->DataChanged().Subscribe([this] {
    // Only the cells in the scroller's current range are redrawn. The others get the new energy
    // from the subscription in OnAwake when they become visible.
    for (int i = _list->FirstDataIndex(); i <= _list->LastDataIndex(); ++i) {
      if (auto cell = _list->CellViewAt(i)) Fill(cell.As<GameCellView>());
    }
  }));
}

void GamesScreenUI::Load(Callback onComplete) {
  // Ends the wait of an earlier load that is still unanswered. Each answer holds its own copy of
  // the source, so a late one completes its own wait and not that of the newer load.
  _loaded.Complete();
  _loaded = WaitForAnswer(this);
  auto open = [=, this, loaded = _loaded](std::vector<GamesListItem> items) {
    loaded.Complete();
    Open(std::move(items));
    TryInvoke(onComplete);
  };
  _logic->Load(OnBehalfOf(this, open), [loaded = _loaded] { TellOfNoAnswer(loaded); });
}

void GamesScreenUI::OnCloseCallbackDefault() { _logic->HandleScreenClose(); }

void GamesScreenUI::Open(std::vector<GamesListItem> items) {
  // Rows without a template have to go before the list reloads, because the delegate dereferences
  // the template to get the height.
  std::erase_if(items, [this](const GamesListItem& item) {
    if (TemplateOf(item.CellId)) return false;
    Log::Error("No cell found for {}", item.CellId);
    return true;
  });
  _items = std::move(items);
  _list->ReloadData();

  auto& place = The<GamesListPlace>();
  // The first case that applies wins, and a game asked for by a link stays noted until its own
  // turn comes. This flag and the link are cleared on use, so that each works once.
  if (_logic->Context().IsLoadedFromOtherMiniGame->Value()) {
    _logic->Context().IsLoadedFromOtherMiniGame->Set(false);
    auto boosts = std::ranges::find(_items, "boosts", &GamesListItem::CellId);
    // Steps to the row after "boosts". For match-three, "boosts", A the list glides to A; if
    // "boosts" is last, it stays where it is.
    if (boosts != _items.end() && ++boosts != _items.end()) ShowRow(boosts->CellId, 1);
  } else if (_logic->Context().IsLoadingFromMiniGame->Value()) {
    ReturnToPlace();
  } else if (!place.GameToShow.empty()) {
    ShowRow(std::exchange(place.GameToShow, {}), 0.5f);
  }
}

void GamesScreenUI::ReturnToPlace() { _list->SetScrollPosition(The<GamesListPlace>().ScrollPosition); }

void GamesScreenUI::ShowRow(std::string_view cellId, float time) {
  auto row = std::ranges::find(_items, cellId, &GamesListItem::CellId);
  if (row == _items.end()) return;
  // Taps are off during the glide. Both ends of it, arrival and replacement by another jump, turn
  // them on again, or the screen would stay dead.
  SetInteractable(false);
  auto arrive = OnBehalfOf(this, [this] { SetInteractable(true); });
  _list->JumpTo(int(row - _items.begin()), {.ScrollerOffset = 0.5f,
                                            .CellOffset = 0.5f,
                                            .Duration = time,
                                            .Ease = Ease::InCubic,
                                            .Completed = arrive,
                                            .Replaced = arrive});
}

Ref<GameCellView> GamesScreenUI::TemplateOf(const std::string& cellId) const {
  auto cell = std::ranges::find(_cells, cellId, &ListCellView::CellIdentifier);
  return cell == _cells.end() ? nullptr : *cell;
}

void GamesScreenUI::Fill(const Ref<GameCellView>& cell) {
  auto& card = _items.at(size_t(cell->DataIndex())).Card;
  // Fixed rows such as "boosts" have no card and keep what their template shows.
  if (!card) return;
  cell->SetCard(*card, Energy()->GetLoadedData().value_or(api::ActionPointsData()));
  // The card is copied, since _items may be replaced by another load before the tap. The position
  // is noted first, because handling the tap can leave the town.
  cell->Clicked = OnBehalfOf(this, [this, card = *card] {
    The<GamesListPlace>().ScrollPosition = _list->ScrollPosition();
    _logic->HandleGameCardClicked(card);
  });
}

}  // namespace legacy
