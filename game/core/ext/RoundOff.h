#pragma once

namespace core {

// How a count is shortened where there is little room.
struct Rounding {
  // Less than this is written in full.
  int Min;
  int Order = 1000;
  std::string_view Reduction = "k";
  // More than this is written as `MaxRound`.
  int Max;
  std::string_view MaxRound;
};

// 12345 becomes "12,3k". The comma is that of Russian and Kazakh, and stays in English: shortened counts look the same
// in all languages. The tenth is cut, so nobody seems to have more than they do.
inline std::string RoundOff(int value, const Rounding& rounding) {
  if (value < rounding.Min) return std::to_string(value);
  if (value > rounding.Max) return std::string(rounding.MaxRound);
  int whole = value / rounding.Order;
  int64_t tenth = value * int64_t(10) / rounding.Order - whole * int64_t(10);
  return fmt::format("{}{}{}", whole, tenth == 0 ? "" : fmt::format(",{}", tenth), rounding.Reduction);
}

}  // namespace core
