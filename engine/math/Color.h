#pragma once

#include "engine/math/Vector.h"

namespace engine {

// Red, green, blue and opacity, each from 0 to 1. Written as "#RRGGBB" or "#RRGGBBAA" in data.
struct Color {
  float R = 1, G = 1, B = 1, A = 1;

  static std::optional<Color> Parse(std::string_view text);

  Color WithAlpha(float alpha) const { return {R, G, B, alpha}; }

  bool operator==(const Color&) const = default;
};

// Not clamped: a factor outside 0..1 goes on along the line.
Color Mix(Color from, Color to, float factor);
Color operator*(Color a, Color b);

std::string ToText(Color color);

}  // namespace engine
