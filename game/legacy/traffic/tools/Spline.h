#pragma once

#include "engine/scene/Component.h"

namespace legacy {

// How the two handles beside a knot go together: not at all, on one line, or also at the same distance.
enum class BezierPointMode { Free, Aligned, Mirrored };
BOOST_DESCRIBE_ENUM(BezierPointMode, Free, Aligned, Mirrored)

// A road as a chain of cubic curves, for those who draw roads. Every third point is a knot, the others are its handles.
class Spline final : public Component {
 public:
  enum class Space { World, Self };

  // Tied between two others, and kept as a line.
  bool Constrained = false;
  bool Cached = false;

  void Fields(engine::Fields& f) override;

  bool Loop() const { return _loop; }
  // A closed chain ends where it begins.
  void SetLoop(bool loop);
  int ControlPointCount() const { return int(_points.size()); }
  int LastIndex() const { return ControlPointCount() - 1; }
  int CurveCount() const { return LastIndex() / 3; }

  Vec3 GetControlPoint(int index, Space space) const;
  // A knot takes its handles along.
  void SetControlPoint(int index, Vec3 point, Space space);
  BezierPointMode GetControlPointMode(int index) const { return _modes.at(KnotOf(index)); }
  void SetControlPointMode(int index, BezierPointMode mode);

  // On the whole chain, in the world, from 0 to 1.
  Vec3 GetPoint(float t) const;
  Vec3 GetVelocity(float t) const;
  // On one of its curves.
  Vec3 GetCurvePoint(int curve, float t, Space space) const;
  Vec3 GetCurveVelocity(int curve, float t, Space space) const;
  float GetCurveLength(int curve, float tStart, float tEnd, int quality) const;
  // Where a curve of this length is after a distance.
  float GetCurveT(int curve, float distance, float totalLength) const;

  // These take points as the object sees them.
  void AddCurve(Vec3 position);
  // After the first handle of a curve.
  void InsertPoint(int index, Vec3 position);
  // The knot that a point belongs to. The last curve stays.
  void RemovePoint(int index);
  void Reverse();
  // Moves the object to where its road begins.
  void TransformToFirstPoint();

 private:
  static size_t KnotOf(int index) { return size_t(index + 1) / 3; }
  std::pair<int, float> FindCurve(float t) const;
  void EnforceMode(int index);

  std::vector<Vec3> _points{{1, 0, 0}, {2, 0, 0}, {3, 0, 0}, {4, 0, 0}};
  // Of each knot.
  std::vector<BezierPointMode> _modes{BezierPointMode::Aligned, BezierPointMode::Aligned};
  bool _loop = false;
};

// Marks the road on its object as tied between two others.
class SplineConstraint final : public Component {
 public:
  Ref<Spline> Start, End;

  void Fields(engine::Fields& f) override;
  void OnEnable() override { Tie(Start && End); }
  void OnDisable() override { Tie(false); }

 private:
  void Tie(bool isTied);
};

}  // namespace legacy
