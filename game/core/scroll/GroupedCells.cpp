/*
 * Fills the tables between things, cells and groups in one pass over the things, and completes a
 * list of group ends that stops short of the last thing.
 */
#include "game/core/scroll/GroupedCells.h"

namespace core {

void GroupedCells::SetGroups(int dataCount, std::vector<int> groupsLastIndexes) {
  _groupsLastIndexes = std::move(groupsLastIndexes);
  _cellsOfData.clear();
  _dataOfCells.clear();
  _groupsOfData.clear();
  _spacerCellsIndexes.clear();

  int group = 0;
  for (int id = 0; id < dataCount; ++id) {
    _cellsOfData.push_back(CellCount());
    _dataOfCells.push_back(id);
    _groupsOfData.push_back(group);
    // There may be groups without anything in them.
    for (; group + 1 < GroupCount() && id >= _groupsLastIndexes[size_t(group)]; ++group) {
      // The count is taken before the cell is added, so it is the spacer's own index. With last
      // indexes 2, 2, 4, thing 2 is followed by two spacers, in cells 3 and 4.
      _spacerCellsIndexes.insert(CellCount());
      _dataOfCells.push_back(id);
    }
  }
}

void GroupedCells::ExpandIdsIgnoringSpacers(int& leftCellIndex, int& rightCellIndex) const {
  while (IsSpacerCell(leftCellIndex)) --leftCellIndex;
  while (IsSpacerCell(rightCellIndex)) ++rightCellIndex;
}

void GroupedCells::ResolveGroups(std::vector<int>& groupsLastIndexes, int dataCount, GroupsResolvePolicy policy) {
  int last = dataCount - 1;
  if (dataCount == 0 || (!groupsLastIndexes.empty() && groupsLastIndexes.back() >= last)) return;
  // For 7 things and last indexes 2, 4, Expand gives 2, 6 and Append gives 2, 4, 6.
  if (policy == GroupsResolvePolicy::Expand && !groupsLastIndexes.empty()) groupsLastIndexes.pop_back();
  groupsLastIndexes.push_back(last);
}

}  // namespace core
