#pragma once

#include "engine/streams/Subject.h"
#include "game/ui/zorvik/scroll/IPaginatorElement.h"

namespace ui::zorvik {

// A page that remembers what it was told, and tells others.
class PaginatorData : public Object, public IPaginatorElement {
 public:
  PaginatorData() = default;
  explicit PaginatorData(DataRange range) : _range(range) {}

  Ref<Paginator> CurrentPaginator() const override { return _currentPaginator; }
  void SetCurrentPaginator(Ref<Paginator> paginator) override { _currentPaginator = std::move(paginator); }

  DataRange GetDataRange() const override { return _range; }
  void SetDataRange(DataRange range) override { _range = range; }

  bool IsShown() const override { return _isShown; }
  float PositionFactor() const { return _positionFactor; }
  bool Direction() const { return _direction; }
  // What was in the window of the list.
  DataRange GetVisibleDataRange() const { return _visible; }

  // After each of the calls below.
  Observable<Ref<PaginatorData>> Changed() const { return _changed; }

  void OnDataShow() override;
  void OnDataHide() override;
  void OnDataChangeHandler(float positionFactor, bool direction, DataRange visible) override;

 private:
  Ref<Paginator> _currentPaginator;
  DataRange _range, _visible;
  bool _isShown = false;
  float _positionFactor = 0;
  bool _direction = false;
  Subject<Ref<PaginatorData>> _changed;
};

}  // namespace ui::zorvik
