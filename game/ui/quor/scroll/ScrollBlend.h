#pragma once

namespace ui::quor {

// Between which two neighbours a carousel stands, and how far it has come from the left one to the right one. Whatever
// goes along with the carousel follows this: titles, dots, the cards themselves.
struct ScrollBlend {
  // 0 at the left one, 1 at the right one.
  float Value = 0;
  int LeftIndex = 0;
  int RightIndex = 0;
  int LeftGroupIndex = 0;
  int RightGroupIndex = 0;

  // How much of the focus the one with this index has: the two neighbours share it, and one that is both has it all.
  float ShareOf(int index) const {
    if (index == RightIndex) return LeftIndex == RightIndex ? 1 : Value;
    return index == LeftIndex ? 1 - Value : 0;
  }

  bool operator==(const ScrollBlend&) const = default;
};

}  // namespace ui::quor
