#pragma once

#include "engine/data/FieldType.h"
#include "engine/draw/Geometry.h"

namespace engine {

// A file that was to be a picture is none, is broken, or is too large.
class PictureError : public BadData {
 public:
  using BadData::BadData;
};

// Pixels in the computer's memory. The first row is the lowest, and opacity is not multiplied in.
struct Picture {
  static constexpr int LongestSide = 8192;

  IntVec2 Size{0, 0};
  std::vector<ByteColor> Pixels;

  Picture() = default;
  explicit Picture(IntVec2 size, ByteColor fill = {0, 0, 0, 0});

  // Reads PNG, JPEG and WebP.
  static Picture Decode(std::span<const uint8_t> file);
  static Picture Load(const std::filesystem::path& file);

  std::vector<uint8_t> ToPng() const;
  void SavePng(const std::filesystem::path& file) const;

  ByteColor& At(int x, int y) { return Pixels[size_t(y) * Size.x + x]; }
  const ByteColor& At(int x, int y) const { return Pixels[size_t(y) * Size.x + x]; }

  // Puts another picture here, from `corner` to the right and upwards. What lies outside is left out.
  void Paste(IntVec2 corner, const Picture& part);

  // The smallest rectangle that holds everything which is not wholly transparent.
  Rect VisibleArea() const;

  bool operator==(const Picture&) const = default;
};

}  // namespace engine
