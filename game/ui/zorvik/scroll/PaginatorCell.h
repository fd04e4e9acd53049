#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/streams/SerialDisposable.h"
#include "game/ui/zorvik/scroll/PaginatorData.h"

namespace ui::zorvik {

class UIButton;

// Stands for a page in a list, and follows what happens to the page.
class PaginatorCell : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  const Ref<PaginatorData>& Data() const { return _data; }
  virtual void SetData(Ref<PaginatorData> data);

  // Tells itself when its button is clicked.
  Observable<Ref<PaginatorCell>> Clicked() const { return _clicked; }

 protected:
  // Called when the page has changed, to show it.
  virtual void OnDataChange(const Ref<PaginatorData>&) {}

 private:
  Ref<UIButton> _button;
  Ref<PaginatorData> _data;
  Ref<SerialDisposable> _following = AddTo(this, New<SerialDisposable>());
  Subject<Ref<PaginatorCell>> _clicked{this};
};

}  // namespace ui::zorvik
