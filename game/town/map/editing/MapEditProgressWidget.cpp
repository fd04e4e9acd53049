/*
 * Feeds two overlaid progress bars and picks their fill sprites by tag. The decor's tags decide
 * the look of the actual bar, the district's tags that of the locked one, both from the same
 * table.
 */
#include "game/town/map/editing/MapEditProgressWidget.h"

#include "engine/canvas/Image.h"
#include "game/ui/town-common/ProgressBarWidget.h"

namespace town::map {

COMPONENT(MapEditProgressWidget)

void MapEditProgressWidget::Fields(engine::Fields& f) {
  f("LockedProgress", _lockedProgress);
  f("ActualProgress", _actualProgress);
  f("LockedFillImage", _lockedFillImage);
  f("ActualFillImage", _actualFillImage);
  f("FillSprites", _fillSprites);
}

void MapEditProgressWidget::SetActualProgress(float progress) { _actualProgress->SetProgress(progress); }

void MapEditProgressWidget::SetLockedProgress(float progress) { _lockedProgress->SetProgress(progress); }

// The order of the tags decides, not that of the table: for "parkFilter", "district_tovnik" the
// second counts only if the first has no entry. If neither has one, the sprite is null.
void MapEditProgressWidget::SetDecorTags(std::span<const std::string> tags) {
  _actualFillImage->SetSprite(FindByTag(_fillSprites, tags).Sprite);
}

void MapEditProgressWidget::SetDistrictTags(std::span<const std::string> tags) {
  _lockedFillImage->SetSprite(FindByTag(_fillSprites, tags).Sprite);
}

}  // namespace town::map
