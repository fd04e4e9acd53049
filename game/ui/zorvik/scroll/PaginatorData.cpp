/*
 * Stores what each call brings before it sends out the page itself, so a listener can read the new
 * values from it.
 */
#include "game/ui/zorvik/scroll/PaginatorData.h"

namespace ui::zorvik {

void PaginatorData::OnDataShow() {
  _isShown = true;
  _changed.OnNext(this);
}

void PaginatorData::OnDataHide() {
  _isShown = false;
  _changed.OnNext(this);
}

void PaginatorData::OnDataChangeHandler(float positionFactor, bool direction, DataRange visible) {
  _positionFactor = positionFactor;
  _direction = direction;
  _visible = visible;
  _changed.OnNext(this);
}

}  // namespace ui::zorvik
