#pragma once

#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/math/Easing.h"
#include "engine/tweens/Tween.h"

namespace engine {

class ListScroller;

// What a `ListScroller` shows for one element. The same view shows another element after it has left the window.
class ListCellView : public Component {
 public:
  // Views with the same identifier can stand in for each other. Without one, those of one template do.
  std::string CellIdentifier;
  // Whether it is never switched off between two fillings of the list if it shows the same element in both. What is
  // pulled in it then stays with the finger.
  bool OutlastsReload = false;

  void Fields(engine::Fields& f) override;

  // Called when the element has changed; see `ListScroller::RefreshActiveCellViews`.
  virtual void RefreshCellView() {}

  int DataIndex() const { return _dataIndex; }
  // Whether it shows an element at the moment.
  bool IsActive() const { return _isActive; }

 private:
  friend class ListScroller;

  std::string _kind;
  int _dataIndex = 0;
  bool _isActive = false;
};

// Where a `ListScroller` gets its elements from.
class IListDelegate {
 public:
  virtual ~IListDelegate() = default;
  virtual int GetNumberOfCells(ListScroller& list) = 0;
  // Along the list.
  virtual float GetCellViewSize(ListScroller& list, int dataIndex) = 0;
  // One that the list hands out for a template: `return list.GetCellView(_ctx.CardTemplate)`. Nothing leaves a gap.
  virtual Ref<ListCellView> GetCellView(ListScroller& list, int dataIndex) = 0;
};

// A list of any length, which has views only for what is in its window. They go from one element to the next as the
// list is scrolled.
//
// Positions are points from the start of the list, which is its top or left, to the start of the window. The list also
// works while it is not active.
class ListScroller final : public Component, public ISizeListener {
 public:
  ListScroller() : _source(Add(New<Source>())) {}

  Axis Direction = AxisY;
  // These count when the list is reloaded or enabled.
  engine::Padding Padding;
  float Spacing = 0;
  // How far outside of the window there are views already.
  float LookAheadBefore = 0;
  float LookAheadAfter = 0;
  // What snapping goes by: the points of the window at which to look for a cell and to which to bring it, and the point
  // of the cell that is brought there. All from 0 to 1.
  float SnapWatchOffset = 0.5f;
  float SnapJumpToOffset = 0.5f;
  float SnapCellCenterOffset = 0.5f;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnSizeChanged() override;

  // It stays in memory until the list is destroyed or gets another one.
  void SetDelegate(Ref<IListDelegate> source) { _source->Delegate = std::move(source); }

  // Asks the delegate for everything anew, and goes to a place between the start, 0, and the end, 1.
  void ReloadData(float positionFactor = 0);
  // The same under the player's finger: it goes as near to this position as it can, and flies on if it was flung.
  void ReloadDataAt(float position);
  void RefreshActiveCellViews();
  // Removes all views, also those that wait to be used again.
  void ClearAll();

  // For the delegate: a view that was used before, or a new copy of the template.
  Ref<ListCellView> GetCellView(const Ref<ListCellView>& model);
  template <class T>
  Ref<T> GetCellView(const Ref<T>& model) {
    return GetCellView(Ref<ListCellView>(model)).template As<T>();
  }

  int NumberOfCells() const { return int(_ends.size()); }
  // Those that have views. The last one comes before the first when there are none.
  int FirstDataIndex() const { return _first; }
  int LastDataIndex() const { return _first + int(_cells.size()) - 1; }
  // Nothing when the element has no view.
  Ref<ListCellView> CellViewAt(int dataIndex) const;

  ScrollRect& Scroll();
  // How long the window is, and how far it can go.
  float ViewportSize();
  float ScrollSize();

  float ScrollPosition();
  void SetScrollPosition(float position);

  enum class Edge { Before, After };
  // The place where an element begins or ends, the padding included; but the first one begins at 0.
  float PositionOf(int dataIndex, Edge edge) const;
  // The element at a place. Beyond the ends it is the first or the last one.
  int IndexAt(float position) const;

  struct Jump {
    // The point of the window, from 0 to 1, to which the point of the element is brought.
    float ScrollerOffset = 0;
    float CellOffset = 0;
    // Whether the room between elements belongs to them.
    bool CountsSpacing = true;
    // In seconds; without any, everything is done when the call returns.
    float Duration = 0;
    Easing Ease;
    std::function<void()> Completed;
    // Instead, when another jump has taken its place.
    std::function<void()> Replaced;
  };
  void JumpTo(int dataIndex, Jump jump);
  bool IsJumping() const { return _jump && _jump->IsActive(); }

  // When a view begins or ends to show an element; see its `IsActive`.
  Observable<Ref<ListCellView>> CellViewVisibilityChanged() const { return _visibilityChanged; }
  // Tells the position.
  Observable<float> Scrolled() const { return _scrolled; }

 private:
  // Lets go of the delegate, which usually refers to the list as well, when the list is destroyed.
  struct Source final : Object, IDisposable {
    Ref<IListDelegate> Delegate;
    void Dispose() override { Delegate = nullptr; }
  };

  // Also beyond the ends, from where a jump may bring it back.
  void MoveTo(float position);
  void Reload(const std::function<float()>& getPosition);
  // Works out where each element lies and how long the list is.
  void Measure();
  void PlaceCell(ListCellView& cell);
  // Sees to it that there are views for what is in the window, and for nothing else.
  void ShowVisible();
  // Answers whether there was anything to do.
  bool ShowOrRecycleOne();
  void ShowCell(int dataIndex);
  void Recycle(int dataIndex, bool isForReload = false);
  void RecycleAll();
  void BeginJump(int dataIndex, const Jump& jump);
  void EndJump();

  Ref<ScrollRect> _scroll;
  Ref<Source> _source;
  std::vector<float> _sizes;
  // Where each element ends.
  std::vector<float> _ends;

  // The views of the elements from `_first` on. One may be missing.
  int _first = 0;
  std::deque<Ref<ListCellView>> _cells;
  std::vector<Ref<ListCellView>> _recycled;
  // The element that gets a view at the moment.
  int _next = 0;
  bool _isShowing = false;

  Ref<Tween> _jump;
  std::function<void()> _jumpCompleted, _jumpReplaced;
  Subject<Ref<ListCellView>> _visibilityChanged{this};
  Subject<float> _scrolled{this};
};

}  // namespace engine
