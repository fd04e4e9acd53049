/*
 * Fills one cell of a season's way from a `ProgressCell`. The same class serves differently built
 * cells, so `SetData` checks which parts are there and leaves out the rest. Some parts come in
 * pairs under one check: `_link` with `_linkImage`, `_timeBlock` with `_time`, and `_reward` with
 * `_amount`. Whoever sets the first of a pair has to set the second too.
 */
#include "game/legacy/seasons/progress/EventCellView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/legacy/content/AssetPreviewLoader.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/legacy/seasons/screens/SeasonLookView.h"
#include "game/legacy/seasons/screens/SeasonalEventsTemplates.h"
#include "game/minigames/frame/widgets/elements/ProgressBar.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(EventCellView)

void EventCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Link", _link);
  f("LinkImage", _linkImage);
  f("Number", _number);
  f("TimeBlock", _timeBlock);
  f("Time", _time);
  f("Reward", _reward);
  f("Amount", _amount);
  f("Item", _item);
  f("ProgressBar", _progressBar);
  f("Button", _button);
  f("Look", _look);
}

void EventCellView::OnEnable() {
  // Lasts until the cell is disabled and is made again on enabling. The callback is looked up at
  // the click, so it may be replaced in between.
  if (_button) AddUntilDisabled(_button->Clicked().Subscribe([this] { TryInvoke(_clicked); }));
}

void EventCellView::SetData(const ProgressCell& cell, float linkLength, const SeasonalEventTemplate& season,
                            std::function<void()> clicked) {
  _clicked = std::move(clicked);
  if (_look) _look->Show(season);
  if (_link) {
    _link->Owner().SetActive(linkLength > 0);
    // Just the width follows the kind of link; the height stays as it was.
    _link->SetSize({linkLength, _link->Size().y});
    _linkImage->SetAlpha(cell.LinkAlpha);
  }
  if (_number) _number->SetText(std::to_string(cell.TargetId));
  if (_timeBlock) {
    // `TimeToOpen` is never below zero, and zero means open, so the block vanishes then.
    _timeBlock->SetActive(cell.TimeToOpen > TimeSpan());
    _time->SetText(DescribeWait(cell.TimeToOpen));
  }
  // The reward's icon and amount are set in there as well, so a cell without `_item` leaves them
  // untouched.
  if (_item) ShowReward(cell, season);
  if (_progressBar) _progressBar->SetProgress(cell.CurrentPoints, cell.TargetPoints);
}

void EventCellView::ShowReward(const ProgressCell& cell, const SeasonalEventTemplate& season) {
  auto item = season.Items.find(std::to_string(cell.TargetId));
  bool isItem = item != season.Items.end();
  _item->RequestSprite(isItem ? item->second : "");
  // Of an item, there is nothing more to tell.
  if (_button) _button->Owner().GetComponent<Image>()->IsRaycastTarget = bool(cell.Reward);
  if (!_reward) return;
  // An item takes precedence over a reward. Without a look, the icon and the amount are both
  // hidden, and the return below comes before the look is read.
  auto* look = cell.Reward && !isItem ? RewardBuilder::GetLook(cell.Reward.Type) : nullptr;
  _reward->Owner().SetActive(look != nullptr);
  _amount->Owner().SetActive(look != nullptr);
  if (!look) return;
  _reward->SetSprite(look->RewardSprite);
  _amount->SetColor(look->FontColor);
  _amount->SetText(std::to_string(cell.Reward.Count));
}

}  // namespace legacy
