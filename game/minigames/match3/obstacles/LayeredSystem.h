#pragma once

#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/config/FeatureConfigs.h"
#include "game/minigames/match3/levels/LevelConfig.h"
#include "game/minigames/match3/obstacles/ObstacleSystem.h"

namespace match3 {

// An obstacle that lies on cells in layers, and loses one with each hit. Its `Mark` on a cell counts them.
template <class Mark>
class LayeredSystem : public ObstacleSystem {
 public:
  // `codes` are those of one layer, of two, and so on.
  LayeredSystem(const LevelCtx& level, const LayeredConfig& looks, std::vector<LockCode> codes)
      : ObstacleSystem(level), _looks(looks), _codes(std::move(codes)) {}

  void Init() override {
    for (Cell* cell : _grid.GetCellsByColumn()) {
      auto code = std::ranges::find(_codes, _level.Config->LockCellMap.At(cell->Position));
      if (code != _codes.end()) SetLayers(*cell, int(code - _codes.begin()) + 1);
    }
  }

 protected:
  // Takes a layer off at once, if there is one.
  void Erase(IntVec2 coord) {
    auto* mark = _world.TryGetComp<Mark>(_grid.CellEntityAt(coord));
    if (!mark) return;
    int left = mark->Lvl - 1;
    _level.Effects->Release(mark->Piece);
    ShowHit(coord, left);
    SetLayers(*_grid.GetCell(coord), left);
  }

  virtual void ShowHit(IntVec2 coord, int layersLeft) = 0;
  // Also for the layers that a level begins with.
  virtual void OnLayersChanged(const Cell&, int) {}

 private:
  void SetLayers(const Cell& cell, int layers) {
    if (layers > 0) {
      auto piece = _level.Effects->Take(_looks.LvlTemplates.at(layers - 1), Vec3(cell.Position, 0));
      _world.SetComp(cell.Entity, Mark{{layers, piece}});
    } else {
      _world.DelComp<Mark>(cell.Entity);
    }
    OnLayersChanged(cell, layers);
  }

  const LayeredConfig& _looks;
  const std::vector<LockCode> _codes;
};

// One that keeps the chip of its cell in place. A hit becomes a `Request` that waits for the system's turn, so the
// hit that takes the last layer doesn't get at the chip too.
template <class Mark, class Request, CellBlockerType Kind>
class BlockingSystem : public LayeredSystem<Mark> {
 public:
  BlockingSystem(const LevelCtx& level, const LayeredConfig& looks, std::vector<LockCode> codes)
      : LayeredSystem<Mark>(level, looks, std::move(codes)) {
    this->OnEveryHit([this](IntVec2 coord) { EraseInCell(coord); });
    AddTo(this, this->_channels.HeldChipMatched->Subscribe([this](IntVec2 coord) { EraseInCell(coord); }));
  }

  void EraseInCell(IntVec2 coord) {
    EcsWorld& world = this->_world;
    if (world.HasComp<Mark>(this->_grid.CellEntityAt(coord))) world.AddComp(Request{coord});
  }

  void Run() override {
    EcsWorld& world = this->_world;
    for (auto request : _requests) this->Erase(world.PeekComp<Request>(request).Coord);
  }

 protected:
  void OnLayersChanged(const Cell& cell, int layers) override {
    this->_channels.BlockersStatusChanged->ExecuteEach(cell.Entity, Kind, layers);
  }

 private:
  EcsFilter& _requests = this->_world.template Filter<Request>();
};

}  // namespace match3
