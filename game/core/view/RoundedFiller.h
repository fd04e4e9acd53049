#pragma once

#include "engine/canvas/Graphic.h"

namespace core {

// Progress as a line that runs clockwise around a rounded square, from the middle of its top. Its texture coordinates
// are the place in the rectangle, so that a material can colour it by that.
class RoundedFiller final : public Graphic {
 public:
  void Fields(engine::Fields& f) override;
  void OnPopulateMesh(Geometry& mesh) override;

  // How much of the way round there is, from 0 to 1.
  float FillAmount() const { return _fillAmount; }
  void SetFillAmount(float amount) { Change(_fillAmount, amount); }

 private:
  // Where the line is after this share of the way round. All points are seen from the middle of the rectangle.
  Vec2 PointAt(float share) const;
  // Adds four vertices from the outer edge of the line to the inner one.
  void AddAcross(Geometry& mesh, Vec2 point) const;
  // Rounds off an end of the line, given by its first vertex; `direction` is 1 for counter-clockwise.
  void AddCap(Geometry& mesh, int first, float direction) const;
  // Answers its number.
  int AddVertex(Geometry& mesh, Vec2 place, bool isSolid) const;

  float _fillAmount = 0.16f;
  // From 0, straight from side to side, to 1, as square as it gets.
  float _factor = 0.8f;
  // Of the line, as a part of the way to the middle; and of its soft edges, as a part of the line.
  float _thickness = 0.1f;
  float _smoothness = 0.1f;
  // Whether the ends are round as long as they don't meet.
  bool _capStart = false;
  bool _capEnd = false;
  // Of each quarter of the way, and of each round end.
  int _segments = 16;
  int _capSegments = 16;
};

}  // namespace core
