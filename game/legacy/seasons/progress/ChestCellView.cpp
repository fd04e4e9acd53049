/*
 * Fills a list cell with a price, a model's picture and a check mark, and passes clicks on its
 * button to the callback from the latest `SetData`.
 */
#include "game/legacy/seasons/progress/ChestCellView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/legacy/content/AssetPreviewLoader.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(ChestCellView)

void ChestCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Price", _price);
  f("Button", _button);
  f("AssetImage", _assetImage);
  f("CheckIcon", _checkIcon);
}

void ChestCellView::OnEnable() {
  // Reads `_clicked` at the time of the click, so a cell that is filled again calls its new
  // callback without a new subscription.
  if (_button) AddUntilDisabled(_button->Clicked().Subscribe([this] { TryInvoke(_clicked); }));
}

void ChestCellView::SetData(int price, const std::string& item, bool isReached, std::function<void()> clicked) {
  _clicked = std::move(clicked);
  _price->SetText(std::to_string(price));
  if (_assetImage) _assetImage->RequestSprite(item);
  if (_checkIcon) _checkIcon->SetActive(isReached);
}

}  // namespace legacy
