#include "engine/text/GlyphAtlas.h"

#include "engine/draw/Material.h"
#include "engine/frame/FrameLoop.h"
#include "engine/text/Font.h"
#include "engine/text/GlyphShape.h"

namespace engine {

namespace {

constexpr IntVec2 AtlasSize{1024, 512};

// Uv0 holds the place in the texture, the distance from the edge at which the ink ends, and how softly it does. Uv1
// tells the channel.
constexpr std::string_view ShaderText = R"(
property texture _MainTex;
property color _FaceColor = 1, 1, 1, 1;

vec4 Surface() {{
  float depth = dot(_MainTex(Uv0.xy), Uv1);
  vec2 texels = vec2({}, {});
  vec2 across = dFdx(Uv0.xy) * texels, along = dFdy(Uv0.xy) * texels;
  float pixel = sqrt(dot(across, across) + dot(along, along)) * {};
  float cover = clamp((depth - Uv0.z) / max(pixel, 0.0001) + 0.5, 0.0, 1.0);
  if (Uv0.w > 0.0) cover = smoothstep(Uv0.z - Uv0.w, Uv0.z + Uv0.w, depth);
  return Tint * Multiplied(_FaceColor) * cover;
}}
)";

// By how much the depth changes within a texel seen at its own size; the edge is drawn a little crisper than that.
constexpr float DepthPerTexel = 1 / (2.0f * GlyphShape::Reach) / 1.1f * std::numbers::sqrt2_v<float> / 2;

}  // namespace

const Vec2 GlyphAtlas::UvPerEm = float(GlyphShape::PixelsPerEm) / Vec2(AtlasSize);

GlyphAtlas::GlyphAtlas()
    : _picture(AtlasSize),
      _texture(New<Texture>(_picture, TextureOptions{.Mipmaps = false, .IsData = true}, "Glyphs")),
      _material(New<Material>(
          New<Shader>("Text", fmt::format(ShaderText, float(AtlasSize.x), float(AtlasSize.y), DepthPerTexel)))) {
  _material->SetMainTexture(_texture);
  // In the midst of a frame it would take their glyphs from under the texts that are ready to be drawn.
  The<FrameLoop>().Always(FramePhase::CleanUp, [this] {
    if (IsFull()) Restart();
  });
}

GlyphAtlas::Cell GlyphAtlas::Find(const Font& font, uint32_t glyph) {
  if (auto known = _cells.find({&font, glyph}); known != _cells.end()) return known->second;
  Cell cell = Add(font.Trace(glyph));
  _cells.emplace(Key{&font, glyph}, cell);
  return cell;
}

GlyphAtlas::Cell GlyphAtlas::Add(const GlyphShape& shape) {
  if (shape.Distances.empty()) return {};
  auto room = FindRoom(shape.Size);
  if (!room) return {};
  IntVec2 corner = *room;

  Picture part(shape.Size);
  for (int y = 0; y < shape.Size.y; ++y) {
    for (int x = 0; x < shape.Size.x; ++x) {
      ByteColor& pixel = _picture.At(corner.x + x, corner.y + y);
      pixel[_channel] = shape.Distances[size_t(y) * shape.Size.x + x];
      part.At(x, y) = pixel;
    }
  }
  _texture->Update(corner, part);

  Cell cell{.Origin = Vec2(corner - shape.Corner) / Vec2(AtlasSize)};
  cell.Channel[_channel] = 1;
  return cell;
}

std::optional<IntVec2> GlyphAtlas::FindRoom(IntVec2 size) {
  if (IsFull()) return {};
  if (_next.x + size.x > AtlasSize.x) _next = {0, _rowEnd};
  if (_next.y + size.y > AtlasSize.y) {
    _next = {0, _rowEnd = 0};
    ++_channel;
    if (IsFull()) return {};
  }
  IntVec2 corner = _next;
  _next.x += size.x;
  _rowEnd = std::max(_rowEnd, corner.y + size.y);
  return corner;
}

void GlyphAtlas::Restart() {
  _cells.clear();
  _channel = 0;
  std::ranges::fill(_picture.Pixels, ByteColor(0));
  _restarted.Call();
}

}  // namespace engine
