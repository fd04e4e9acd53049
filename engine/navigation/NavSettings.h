#pragma once

#include "engine/data/Fields.h"

namespace engine {

// Whom a navigation mesh is baked for, and how finely.
struct NavSettings {
  // So far the mesh keeps away from the edges of the ground.
  float AgentRadius = 0.25f;
  float AgentHeight = 1;
  float StepHeight = 0.3f;
  float MaxSlope = 45;

  // The ground is looked at in cells of this size. The mesh floats above it by one or two of their heights.
  float CellSize = 0.25f;
  float CellHeight = 0.02f;
  // Squares of this size, counted from the origin, are baked each by itself.
  float TileSize = 16;
  // Keeps only the largest piece that hangs together, so that nobody is ever marooned or heads for an island.
  bool DropsIslands = false;

  void Fields(engine::Fields& f);

  // So far around a tile the ground has a say in it.
  int BorderCells() const { return RadiusCells() + 3; }
  int RadiusCells() const { return int(std::ceil(AgentRadius / CellSize)); }
  int TileCells() const { return int(std::lround(TileSize / CellSize)); }
  float TileWidth() const { return float(TileCells()) * CellSize; }
};

}  // namespace engine
