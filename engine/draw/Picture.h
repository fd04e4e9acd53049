#pragma once

#include "engine/draw/Geometry.h"

namespace engine {

// Pixels in the computer's memory. The first row is the lowest, and opacity is not multiplied in.
struct Picture {
  IntVec2 Size{0, 0};
  std::vector<ByteColor> Pixels;

  Picture() = default;
  explicit Picture(IntVec2 size, ByteColor fill = {0, 0, 0, 0});

  // Reads PNG, JPEG and WebP. Throws `PictureError` when it is none, is broken or is far too large.
  static Picture Decode(std::span<const uint8_t> file);
  static Picture Load(const std::filesystem::path& file);

  std::vector<uint8_t> ToPng() const;
  void Save(const std::filesystem::path& pngFile) const;

  ByteColor& At(int x, int y) { return Pixels[size_t(y) * Size.x + x]; }
  const ByteColor& At(int x, int y) const { return Pixels[size_t(y) * Size.x + x]; }

  bool operator==(const Picture&) const = default;
};

}  // namespace engine
