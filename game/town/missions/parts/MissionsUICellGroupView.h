#pragma once

#include "engine/canvas/ListScroller.h"

namespace engine {
class Text;
}

namespace town::missions {

// The title of a section, with the number of its missions: in the list, and above the cards.
class MissionsUICellGroupView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;

  // The name of the section, in any letter case. One that the game doesn't know has no title.
  void SetData(const std::string& groupName, int count);

 private:
  Ref<Text> _header, _counter;
};

}  // namespace town::missions
