/*
 * Reads and writes colors as hex text and mixes or multiplies them channel by channel.
 */
#include "engine/math/Color.h"

#include <charconv>

#include "engine/math/Mix.h"

namespace engine {

std::optional<Color> Color::Parse(std::string_view text) {
  if (text.size() != 7 && text.size() != 9) return {};
  if (text[0] != '#') return {};

  uint32_t bits = 0;
  auto end = text.data() + text.size();
  auto [parsed, error] = std::from_chars(text.data() + 1, end, bits, 16);
  // Also refuses text with a wrong digit further on, where only the part before it was parsed.
  if (error != std::errc() || parsed != end) return {};
  // Without an opacity it is opaque: `#FF8000` becomes FF8000FF.
  if (text.size() == 7) bits = bits << 8 | 0xFF;
  auto channel = [bits](int shift) { return float(bits >> shift & 0xFF) / 255; };
  return Color{channel(24), channel(16), channel(8), channel(0)};
}

Color Mix(Color from, Color to, float factor) {
  return {Mix(from.R, to.R, factor), Mix(from.G, to.G, factor), Mix(from.B, to.B, factor), Mix(from.A, to.A, factor)};
}

Color operator*(Color a, Color b) { return {a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A}; }

std::string ToText(Color color) {
  // Rounds to the nearest step: 0.5 * 255 = 127.5 becomes 128, written 80.
  auto byte = [](float channel) { return int(std::lround(std::clamp(channel, 0.0f, 1.0f) * 255)); };
  std::string text = fmt::format("#{:02X}{:02X}{:02X}", byte(color.R), byte(color.G), byte(color.B));
  // Full opacity is left out, as `Parse` reads the short form as opaque.
  return color.A >= 1 ? text : text + fmt::format("{:02X}", byte(color.A));
}

}  // namespace engine
