/*
 * Ties a district's id, cells and view into one object that stays as it was made. The accessors
 * hand out references to its own members, so these are valid only while the object lives.
 */
#pragma once

#include "game/town/map/decorgrids/IDecorGrids.h"

namespace town::map {

// Joins the cells of a district with their view.
class DecorGridEntity final : public Object, public IDecorGrid {
 public:
  struct Ctx {
    int64_t Id = 0;
    Ref<map::Grid> Grid;
    Ref<DecorGridView> GridView;
  };

  explicit DecorGridEntity(Ctx ctx) : _ctx(std::move(ctx)) {}

  int64_t Id() const override { return _ctx.Id; }
  const Ref<Grid>& GetGrid() const override { return _ctx.Grid; }
  const Ref<DecorGridView>& View() const override { return _ctx.GridView; }

  IntVec2 WorldToCoord(Vec3 point) const override;
  Vec3 CoordToWorld(IntVec2 cell, bool computeY) const override;

 private:
  Ctx _ctx;
};

}  // namespace town::map
