/*
 * Wraps the sheet in a popup entity, lets two buttons play it in and out, and writes what the
 * popup reports into a text. Closing and snapping share that text, so it tells the latest of them.
 */
#include "game/tools/widgets/SheetPage.h"

#include "engine/base/Enum.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/PopupEntity.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace tools::widgets {

COMPONENT(SheetPage)

void SheetPage::Fields(engine::Fields& f) {
  f("Sheet", Sheet);
  f("Open", Open);
  f("Close", Close);
  f("Told", Told);
}

void SheetPage::OnStart() {
  auto popup = AddTo(this, New<ui::quor::PopupEntity>(Sheet));
  AddTo(this,
        popup->Closed().Subscribe([this](auto reason) { Told->SetText(fmt::format("Closed: {}", NameOf(reason))); }));
  AddTo(this, popup->Snapped().Subscribe(
                  [this](auto direction) { Told->SetText(fmt::format("Snapped: {}", NameOf(direction))); }));
  AddTo(this, Open->Clicked().Subscribe([popup] { popup->PlayShow(); }));
  AddTo(this, Close->Clicked().Subscribe([popup] { popup->PlayHide(); }));
  // Comes after the subscriptions, so that they hear of whatever the first showing brings.
  popup->PlayShow();
}

}  // namespace tools::widgets
