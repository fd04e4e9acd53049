/*
 * Sets up the mining info sheet, where a click on the close button runs the leave action that came
 * with the sheet.
 */
#include "game/town/attractions/mining/screens/MiningInfoUIEntity.h"

#include "engine/scene/Register.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::attractions {

COMPONENT(MiningInfoView)

void MiningInfoView::Fields(engine::Fields& f) { f("CloseButton", CloseButton); }

// The sheet is passed to the base without a move, because the body still needs its Leave.
MiningInfoUIEntity::MiningInfoUIEntity(Sheet sheet) : RoutedSheet(sheet) {
  AddTo(this, RootView<MiningInfoView>()->CloseButton->Clicked().Subscribe(sheet.Leave));
}

}  // namespace town::attractions
