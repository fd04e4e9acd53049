#pragma once

#include "engine/canvas/Layout.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/Scrollbar.h"

namespace engine {

enum class ScrollMovement {
  Unrestricted,
  Elastic,  // the content can be pulled beyond its ends, and springs back
  Clamped,  // it never leaves them
};
BOOST_DESCRIBE_ENUM(ScrollMovement, Unrestricted, Elastic, Clamped)

enum class ScrollbarVisibility {
  Permanent,
  AutoHide,                   // there only when there is something to scroll
  AutoHideAndExpandViewport,  // and the window gets its room when it isn't there
};
BOOST_DESCRIBE_ENUM(ScrollbarVisibility, Permanent, AutoHide, AutoHideAndExpandViewport)

// Moves its content within a window, by dragging it or with the mouse wheel. What is let go flies on for a while.
class ScrollRect : public Component,
                   public ILayoutController,
                   public ISizeListener,
                   public IInitializePotentialDragHandler,
                   public IBeginDragHandler,
                   public IDragHandler,
                   public IEndDragHandler,
                   public IScrollHandler {
 public:
  struct Bar {
    Ref<Scrollbar> Self;
    ScrollbarVisibility Visibility = ScrollbarVisibility::Permanent;
    // Between it and the window.
    float Spacing = 0;

    void Fields(engine::Fields& f);
  };

  // What moves. Without it, nothing happens.
  Ref<RectTransform> Content;
  // The window; the object's own rectangle when there is none.
  Ref<RectTransform> Viewport;
  bool Horizontal = true;
  bool Vertical = true;
  ScrollMovement Movement = ScrollMovement::Elastic;
  // About as many seconds as it takes to spring back.
  float Elasticity = 0.1f;
  bool Inertia = true;
  // The part of its speed that flying content still has after a second.
  float DecelerationRate = 0.135f;
  float ScrollSensitivity = 1;
  // In points per second.
  Vec2 Velocity{0, 0};
  // While something else moves the content, it neither flies nor springs back.
  bool IsLed = false;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;
  void OnDisable() override;

  RectTransform& ViewRect() const { return Viewport ? *Viewport : RectOf(*this); }
  bool IsDragging() const { return _isDragging; }
  virtual void StopMovement() { Velocity = {0, 0}; }

  // How far the content is scrolled, from 0 at the left or bottom to 1.
  Vec2 NormalizedPosition() { return {NormalizedPosition(AxisX), NormalizedPosition(AxisY)}; }
  float NormalizedPosition(Axis axis);
  void SetNormalizedPosition(Vec2 position);
  virtual void SetNormalizedPosition(float position, Axis axis);
  // Tells the normalized position when the content or the window has moved or got another size.
  Observable<Vec2> ValueChanged() const { return _valueChanged; }

  void SetBar(Axis axis, Bar bar);

  void OnInitializePotentialDrag(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void OnScroll(PointerEvent& event) override;
  void OnSizeChanged() override { RectOf(*this).MarkLayoutDirty(); }
  void Arrange(Axis axis) override;

 protected:
  virtual void SetContentAnchoredPosition(Vec2 position);
  // Whether a pointer with this button drags the content.
  virtual bool IsDraggedWith(PointerButton button) const { return button == PointerButton::Primary; }

  // Ending a drag takes the content from all fingers that are on it. Only one that begins a new drag moves it again.
  void SetDragging(bool isDragging);

 private:
  void FollowFrame();
  // The window and the content, as seen from the window.
  struct Areas {
    Rect View, Content;
  };

  bool IsActive() const { return IsRunning() && Content; }
  bool Scrolls(int axis) const { return axis == AxisX ? Horizontal : Vertical; }
  void EnsureLayout();
  void UpdateAreas();
  // Ties the content to a finger that is at this place now.
  void Follow(const PointerEvent& finger, Vec2 place);
  // How far the content, moved by `delta`, would have to go back to lie within its ends.
  Vec2 OffsetAfter(Vec2 delta) const;
  // Moves what nobody holds, and answers what is left of the offset.
  Vec2 Fly(Vec2 offset, float seconds);
  bool HasNews() const;
  void RememberReport();

  void UpdateBars(Vec2 offset);
  void ShowBars();
  bool NeedsScrolling(Axis axis) const;
  // Whether the window grows when this axis' bar is hidden, and the room that the bar takes from it.
  bool Expands(Axis axis) const;
  float RoomOf(Axis axis) const;
  void FitViewport();
  void FitBars();

  Areas _areas;
  Areas _reportedAreas;
  Vec2 _reportedPosition{0, 0};
  Vec2 _dragStart{0, 0};
  Vec2 _contentStart{0, 0};
  // The finger that it follows: the last one that began to drag it.
  std::optional<int> _finger;
  std::vector<int> _fingers;
  bool _isDragging = false;
  bool _isWheeling = false;
  bool _hasLayout = false;

  std::array<Bar, 2> _bars;
  std::array<Ref<IDisposable>, 2> _barSubscriptions;
  Subject<Vec2> _valueChanged{this};
};

}  // namespace engine
