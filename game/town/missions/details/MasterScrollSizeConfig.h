#pragma once

namespace town::missions {

// How wide the cells of the cards' screen are, which all follows from the width of the screen.
struct MasterScrollSizeConfig {
  explicit MasterScrollSizeConfig(float width);

  float Width, SpacerCellSize, CardCellViewSize, Spacing;
  // Before the first card and after the last.
  int Margin;
};

// How the dots of one section are laid out: in rows of the same length, as far apart as they can be.
struct IndexerGrid {
  IndexerGrid(int count, int referenceWidth);

  int Columns, Gap;
};

}  // namespace town::missions
