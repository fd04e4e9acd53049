#pragma once

#include "game/core/scroll/GroupedCells.h"

namespace ui::quor {

// What others need to know of a grouped list.
using IMasterScroll = GroupedCells;

// The things that a carousel of grouped cards shows. Its owner reloads the list after it has set them.
template <class T>
class MasterScrollBase : public IMasterScroll {
 public:
  // Groups are told by the last thing in each; the last group ends with the last thing.
  void SetData(std::vector<T> data, std::vector<int> groupsLastIndexes) {
    _data = std::move(data);
    SetGroups(int(_data.size()), std::move(groupsLastIndexes));
  }

  const std::vector<T>& Data() const { return _data; }

 private:
  std::vector<T> _data;
};

}  // namespace ui::quor
