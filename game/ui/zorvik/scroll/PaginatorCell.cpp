/*
 * Ties a list cell to a page's data and passes on the clicks of its button.
 */
#include "game/ui/zorvik/scroll/PaginatorCell.h"

#include "engine/scene/Register.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace ui::zorvik {

COMPONENT(PaginatorCell)

void PaginatorCell::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Button", _button);
}

void PaginatorCell::OnEnable() {
  if (_button) AddUntilDisabled(_button->Clicked().Subscribe([this] { _clicked.OnNext(this); }));
}

void PaginatorCell::SetData(Ref<PaginatorData> data) {
  _data = std::move(data);
  // Setting a new subscription ends the former one, so a reused cell hears only its present page,
  // or none for null.
  _following->Set(_data ? _data->Changed().Subscribe([this](auto& page) { OnDataChange(page); }) : nullptr);
}

}  // namespace ui::zorvik
