#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/ui/zorvik/scroll/IPaginatorElement.h"

namespace ui::zorvik {

// Tells the pages of a list which of them can be seen, and how near each is to the point to which the list snaps.
class Paginator final : public Component {
 public:
  using Element = Ref<IPaginatorElement>;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
  // They refer to it as well.
  void OnDestroy() override { _elements.clear(); }

  // The one of the same object, unless another was set.
  const Ref<ListScroller>& GetScroller();

  const std::vector<Element>& Elements() const { return _elements; }
  // Takes it from the paginator to which it belongs.
  void AddElement(const Element& element);
  void RemoveElement(const Element& element) { std::erase(_elements, element); }
  template <class Range>
  void AddElements(const Range& elements) {
    for (auto& element : elements) AddElement(element);
  }
  template <class Range>
  void RemoveElements(const Range& elements) {
    for (auto& element : elements) RemoveElement(element);
  }

  // Tells them now. It does so by itself whenever the list is scrolled.
  void Refresh();

  // Where a thing began and ended in the list when it was last in the window; nowhere, (0, 0), if it never was.
  Vec2 GetLastPositionsFor(int dataId) const;

 private:
  // The things on both sides of the snap point, and how far it has come from the one to the other. Both are the same
  // where there is only one.
  struct Snap {
    int Before = -1, After = -1;
    float Factor = 0;
  };
  Snap FindSnap(DataRange visible);
  static void Tell(IPaginatorElement& element, DataRange visible, const Snap& snap);

  Ref<ListScroller> _scroller;
  // Spacers count for nothing then.
  bool _ignoreSpacingCells = true;
  std::vector<Element> _elements;
  std::unordered_map<int, Vec2> _lastPositions;
};

}  // namespace ui::zorvik
