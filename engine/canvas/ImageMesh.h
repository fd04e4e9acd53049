#pragma once

#include "engine/draw/Geometry.h"

namespace engine {

class Sprite;

// The largest area of these proportions inside another, placed by the pivot.
Rect KeepAspect(Rect area, Vec2 proportions, Vec2 pivot);

// The meshes of images. Where nothing else is said, the second set of texture coordinates is the place in the whole
// image, from 0 to 1, for materials whose effect runs across all of it.

// All of a sprite, or a plain rectangle when there is none.
std::array<Vertex, 4> SpriteCorners(Rect area, const Sprite* sprite, ByteColor tint);

// The triangles that the sprite brings along. Their second coordinates are the same as the first.
void AddSpriteMesh(Geometry& mesh, Rect area, Vec2 pivot, const Sprite& sprite, ByteColor tint);

// Nine parts, of which the outer ones keep their width. Without the one in the middle if `fillsCenter` is false.
void AddSliced(Geometry& mesh, Rect area, Vec2 pivot, const Sprite& sprite, float pixelsPerUnit, bool fillsCenter,
               ByteColor tint);

void AddTiled(Geometry& mesh, Rect area, const Sprite& sprite, float pixelsPerUnit, ByteColor tint);

// A part of a quadrangle, of which the whole goes from (0, 0) to (1, 1).
void AddPart(Geometry& mesh, const std::array<Vertex, 4>& corners, Rect part);

// The part of a quadrangle that the hand of a clock runs over from the top, as a fraction of the way round.
void AddSector(Geometry& mesh, const std::array<Vertex, 4>& corners, float amount, bool isClockwise);

}  // namespace engine
