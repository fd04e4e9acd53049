#pragma once

#include "engine/base/CallbackList.h"
#include "engine/base/Runtime.h"
#include "engine/draw/Texture.h"

namespace engine {

class Font;
class Material;
struct GlyphShape;

// The pictures of all glyphs that texts have shown, in one texture, so that texts are drawn together whatever their
// font. Each of its four channels holds glyphs of its own.
class GlyphAtlas final : public Module {
 public:
  GlyphAtlas();

  struct Cell {
    // Where the origin of the glyph is in the texture, from 0 to 1; and which channel counts.
    Vec2 Origin{0, 0};
    Vec4 Channel{0, 0, 0, 0};
  };

  // Draws the glyph if it is new. One for which there is no room shows nothing until the frame is over.
  Cell Find(const Font& font, uint32_t glyph);

  // How long an em is in the texture.
  static const Vec2 UvPerEm;

  // What texts are drawn with that have no material of their own. It shows the texture.
  const Ref<Material>& TextMaterial() const { return _material; }

  // Called when it was full and has started afresh, between two frames: every text has to ask again.
  CallbackList<>& Restarted() { return _restarted; }

 private:
  struct Key {
    const Font* Face;
    uint32_t Glyph;
    bool operator==(const Key&) const = default;
  };
  struct KeyHash {
    size_t operator()(const Key& key) const { return std::hash<const Font*>()(key.Face) * 31 + key.Glyph; }
  };

  Cell Add(const GlyphShape& shape);
  bool IsFull() const { return _channel == 4; }
  std::optional<IntVec2> FindRoom(IntVec2 size);
  void Restart();

  Picture _picture;
  Ref<Texture> _texture;
  Ref<Material> _material;
  std::unordered_map<Key, Cell, KeyHash> _cells;
  // Glyphs stand in rows from the lower left, one channel after the other.
  IntVec2 _next{0, 0};
  int _rowEnd = 0;
  int _channel = 0;
  CallbackList<> _restarted;
};

}  // namespace engine
