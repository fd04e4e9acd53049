#pragma once

#include "engine/base/Ref.h"

namespace ui::zorvik {

class Paginator;

// Some of the things in a list, from the first to the last one.
struct DataRange {
  int First = 0, Last = 0;

  bool Contains(int dataId) const { return First <= dataId && dataId <= Last; }
  bool Overlaps(DataRange other) const { return First <= other.Last && other.First <= Last; }

  bool operator==(const DataRange&) const = default;
};

// A page: a part of a list that is told by a `Paginator` how it is scrolled.
class IPaginatorElement {
 public:
  virtual ~IPaginatorElement() = default;

  // The one that it was last added to.
  virtual Ref<Paginator> CurrentPaginator() const = 0;
  virtual void SetCurrentPaginator(Ref<Paginator> paginator) = 0;

  virtual DataRange GetDataRange() const = 0;
  virtual void SetDataRange(DataRange range) = 0;

  // Whether any of it is in the window of the list.
  virtual bool IsShown() const = 0;
  virtual void OnDataShow() = 0;
  virtual void OnDataHide() = 0;

  // Called for a page that is shown, whenever the list was scrolled. The factor is 1 on the page at the point to which
  // the list snaps, and passes over from one page to the next between them. The direction is true for a page that is
  // still to come.
  virtual void OnDataChangeHandler(float positionFactor, bool direction, DataRange visible) = 0;
};

}  // namespace ui::zorvik
