#pragma once

#include "engine/base/Object.h"

namespace core {

// How grouped things lie in the cells of a list: one after the other, with an empty cell, a spacer, between two groups.
//
//     things    0 1 2     3 4     5 6
//     cells     0 1 2  3  4 5  6  7 8
//
// An answer about a thing or a cell that there isn't is an error, but 0 as long as there are none at all.
class GroupedCells : public Object {
 public:
  int CellCount() const { return int(_dataOfCells.size()); }
  int GroupCount() const { return int(_groupsLastIndexes.size()); }

  int DataToCellId(int dataId) const { return Find(_cellsOfData, dataId); }
  // For a spacer, the last thing of the group before it.
  int CellToDataId(int cellId) const { return Find(_dataOfCells, cellId); }
  int DataIdToGroupId(int dataId) const { return Find(_groupsOfData, dataId); }

  bool IsSpacerCell(int cellId) const { return _spacerCellsIndexes.contains(cellId); }
  const std::set<int>& SpacerCellsIndexes() const { return _spacerCellsIndexes; }
  // Moves each of them that is a spacer outwards to the next thing.
  void ExpandIdsIgnoringSpacers(int& leftCellIndex, int& rightCellIndex) const;

  // What becomes of things behind the last group: they join it, or are another one.
  enum class GroupsResolvePolicy : uint8_t { Expand, Append };
  static void ResolveGroups(std::vector<int>& groupsLastIndexes, int dataCount, GroupsResolvePolicy policy);

 protected:
  // Groups are told by the last thing in each.
  void SetGroups(int dataCount, std::vector<int> groupsLastIndexes);

 private:
  static int Find(const std::vector<int>& ids, int id) { return ids.empty() ? 0 : ids.at(size_t(id)); }

  std::vector<int> _cellsOfData, _dataOfCells, _groupsOfData;
  std::set<int> _spacerCellsIndexes;
  std::vector<int> _groupsLastIndexes;
};

}  // namespace core
