#pragma once

#include "engine/draw/Texture.h"

namespace engine {

// What a flat piece of a model is for.
enum class QuadKind : uint8_t { Shadow, Lamp, Card, StandIn };

struct QuadCorner {
  Vec3 Position;
  Vec2 Facing;  // from there to the viewer's right, and straight up
  Vec3 Uv;      // with the layer of the page
  ByteColor Tint;
};

// The flat pieces of many models, in the world. Their order is of no account, so all of a kind whose textures share a
// page are drawn in one step.
class Quads {
 public:
  struct List {
    QuadKind Kind;
    const TexturePage* Page;
    std::vector<QuadCorner> Corners;
  };

  // Room for the four corners of one more, which go round it.
  std::span<QuadCorner, 4> Add(QuadKind kind, const TexturePage& page);
  void Append(const Quads& others);
  // Keeps the memory.
  void Clear();

  // Some may be empty, and their pages gone.
  const std::vector<List>& Lists() const { return _lists; }

 private:
  std::vector<QuadCorner>& CornersFor(QuadKind kind, const TexturePage& page);

  std::vector<List> _lists;
};

// Takes them to the graphics card, anew for each step.
class QuadBuffers {
 public:
  QuadBuffers();
  ~QuadBuffers();

  // With the program in use.
  void Draw(const Quads::List& list);

 private:
  struct OnCard;

  std::unique_ptr<OnCard> _onCard;
};

}  // namespace engine
