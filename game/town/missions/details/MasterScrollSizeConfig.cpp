/*
 * Works out the widths of the cells and the grid of the dots by arithmetic on the screen's width
 * alone.
 */
#include "game/town/missions/details/MasterScrollSizeConfig.h"

namespace town::missions {

// A width of 372 gives spacers of 31, cards of 310, a spacing of 21 and a margin of 31.
MasterScrollSizeConfig::MasterScrollSizeConfig(float width)
    : Width(width),
      SpacerCellSize(std::nearbyint(width / 12)),
      CardCellViewSize(width - 2 * SpacerCellSize),
      Spacing(SpacerCellSize * 21 / 31),
      Margin(int(SpacerCellSize)) {}

IndexerGrid::IndexerGrid(int count, int referenceWidth) {
  constexpr int ElementSize = 6, MinSpace = 6, MaxSpace = 14;
  int room = referenceWidth - 2 * (referenceWidth / 12) - ElementSize;
  // For 30 dots at a width of 372, room is 304 and a row holds up to 26, so there are 2 rows of
  // 15. The gap would be 15 and is capped at 14. Negative room still leaves one dot per row.
  int perRow = std::max(0, room) / (ElementSize + MinSpace) + 1;
  int rows = std::max(1, (count + perRow - 1) / perRow);
  Columns = (count + rows - 1) / rows;
  Gap = Columns < 2 ? MinSpace : std::clamp(room / (Columns - 1) - ElementSize, MinSpace, MaxSpace);
}

}  // namespace town::missions
