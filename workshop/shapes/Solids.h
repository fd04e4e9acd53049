#pragma once

#include "workshop/shapes/Outline.h"

// The few ways in which all shapes are made.
namespace workshop {

// A rounded rectangle that rises along a profile of (how far outwards, height): walls, bands, parapets, stepped roofs.
Shape Sweep(engine::Vec2 size, float corner, const Outline& profile, const Fineness& fineness);

struct Turning {
  int Sides = 12;
  // Each side is flat, as on an octagonal tower.
  bool HasFacets = false;
  // In degrees, half of it to each side of z.
  float Span = 360;
};

// A profile of (radius, height) that is turned around y.
Shape Lathe(std::span<const Outline::Point> profile, Turning turning);

// An outline across z that is given a depth, half of it to each side, and bevelled edges.
Shape Prism(Outline outline, float depth, float bevel, const Fineness& fineness);

// An outline on a wall that stands out of it by `depth`. Only one with a rim has sides.
Shape Panel(Outline outline, float depth, bool hasRim, const Fineness& fineness);

// A profile of (how far to the right, height) that is drawn along a path of (x, z): a kerb, a road, a shore.
Shape Ribbon(const Outline& path, const Outline& profile, const Fineness& fineness);

// A round rod along a path, whose radius goes evenly through `radii`. One that ends where it began is a ring.
Shape Tube(std::span<const engine::Vec3> path, std::span<const float> radii, int sides);

}  // namespace workshop
