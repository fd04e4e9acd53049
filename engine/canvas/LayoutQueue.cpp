#include "engine/canvas/LayoutQueue.h"

#include "engine/base/Log.h"
#include "engine/base/ScratchList.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Layout.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

// Those that take part, also in templates, which are never active in a scene.
template <class Visit>
void ForActiveRectsBelow(RectTransform& rect, Visit&& visit) {
  for (int i = 0; i < rect.ChildCount(); ++i) {
    auto* child = dynamic_cast<RectTransform*>(&rect.Child(i));
    if (child && child->Owner().IsActive()) visit(*child);
  }
}

// Asks the enabled ones for their opinion; one that is broken must not keep the others from being laid out.
template <class Visit>
void ForParts(RectTransform& rect, Visit&& visit) {
  // What is called may add components.
  for (size_t i = 0; i < rect.LayoutParts().size(); ++i) {
    auto part = rect.LayoutParts()[i];
    if (part.Self->IsEnabled()) LogFailures([&] { visit(part); });
  }
}

// What several components of one object want: the highest priority wins, and the greater need among equals.
struct Voices {
  float Need = -1;
  int Priority = std::numeric_limits<int>::min();

  void Hear(int priority, float need) {
    if (need < 0 || priority < Priority) return;
    Need = priority > Priority ? need : std::max(Need, need);
    Priority = priority;
  }
};

bool HasLayout(RectTransform& rect, bool thatArrangesChildren) {
  return std::ranges::any_of(rect.LayoutParts(), [&](auto& part) {
    return part.Controller && part.Self->IsEnabled() && (part.Controller->ArrangesChildren() || !thatArrangesChildren);
  });
}

// The topmost of those which depend on this one; nothing when none does.
RectTransform* TopLayoutOf(RectTransform& rect) {
  auto* top = &rect;
  for (auto* above = top->ParentRect(); above && HasLayout(*above, true); above = top->ParentRect()) top = above;
  return HasLayout(*top, false) ? top : nullptr;
}

}  // namespace

LayoutQueue::LayoutQueue() {
  // They come first, since they decide how much room there is.
  The<Canvases>();
}

void LayoutQueue::Mark(RectTransform& changed) {
  if (!changed.IsAttached()) return;
  if (!std::exchange(changed._isLayoutDirty, true)) _marked.push_back(&changed);
}

void LayoutQueue::NoteNewSize(RectTransform& rect) {
  if (!rect.IsAttached()) return;
  // What is being laid out gets its turn anyway.
  if (!_current || !rect.IsWithin(*_current)) Mark(rect);
  if (!std::exchange(rect._hasNewSize, true)) _withNewSize.push_back(&rect);
}

void LayoutQueue::Rebuild(RectTransform& root) {
  auto* outer = std::exchange(_current, &root);
  for (Axis axis : {AxisX, AxisY}) {
    Measure(root, axis);
    Arrange(root, axis);
  }
  _current = outer;
  if (!outer) TellNewSizes();
}

void LayoutQueue::RebuildMarked() {
  // Those who are told of a new size may mark others. A layout that never settles goes on in the next frame.
  for (int round = 0; round < 10 && !(_marked.empty() && _withNewSize.empty()); ++round) {
    ScratchList<Ref<RectTransform>> layouts;
    TakeMarkedLayouts(layouts);
    for (auto& layout : layouts) {
      if (!layout) continue;
      layout->_isLayoutDirty = false;
      Rebuild(*layout);
    }
    TellNewSizes();
  }
}

void LayoutQueue::TakeMarkedLayouts(std::vector<Ref<RectTransform>>& layouts) {
  ScratchList<Ref<RectTransform>> marked;
  marked.swap(_marked);
  std::erase_if(marked, [](auto& rect) { return !rect; });
  for (auto& rect : marked) rect->_isLayoutDirty = false;

  for (auto& rect : marked) {
    auto* layout = rect->Owner().IsActiveInScene() ? TopLayoutOf(*rect) : nullptr;
    if (layout && !std::exchange(layout->_isLayoutDirty, true)) layouts.push_back(layout);
  }
}

void LayoutQueue::Measure(RectTransform& rect, Axis axis) {
  ForActiveRectsBelow(rect, [&](RectTransform& child) { Measure(child, axis); });

  Voices min, preferred, flexible;
  ForParts(rect, [&](const RectTransform::LayoutPart& part) {
    if (!part.Element) return;
    int priority = part.Element->LayoutPriority();
    LayoutNeeds needs = part.Element->Needs(axis);
    min.Hear(priority, needs.Min);
    preferred.Hear(priority, needs.Preferred);
    flexible.Hear(priority, needs.Flexible);
  });
  rect._needs[axis] = {min.Need, preferred.Need, flexible.Need};
}

// The size of the object itself comes before what is below it.
void LayoutQueue::Arrange(RectTransform& rect, Axis axis) {
  for (bool arrangesChildren : {false, true}) {
    ForParts(rect, [&](const RectTransform::LayoutPart& part) {
      if (!part.Controller || part.Controller->ArrangesChildren() != arrangesChildren) return;
      part.Controller->Arrange(axis);
    });
  }
  ForActiveRectsBelow(rect, [&](RectTransform& child) { Arrange(child, axis); });
}

void LayoutQueue::TellNewSizes() {
  ScratchList<Ref<RectTransform>> resized;
  resized.swap(_withNewSize);
  for (auto& rect : resized) {
    if (!rect) continue;
    rect->_hasNewSize = false;
    ForParts(*rect, [](const RectTransform::LayoutPart& part) {
      if (part.SizeListener && part.Self->IsRunning()) part.SizeListener->OnSizeChanged();
    });
  }
}

}  // namespace engine
