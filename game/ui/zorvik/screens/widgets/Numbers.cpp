/*
 * Groups a whole number's digits in threes, counted from the right.
 */
#include "game/ui/zorvik/screens/widgets/Numbers.h"

#include "engine/base/ParseNumber.h"

namespace ui::zorvik {

std::string SeparateDigits(int64_t number) {
  std::string digits = fmt::to_string(number);
  size_t start = number < 0 ? 1 : 0;
  // For -1234567 the blanks go in at 5, then at 2; start keeps the minus in -500 from counting as
  // a digit.
  for (size_t end = digits.size(); end > start + 3;) digits.insert(end -= 3, 1, ' ');
  return digits;
}

std::string SeparateDigits(std::string_view integer) {
  auto number = ParseNumber<int64_t>(integer);
  return number ? SeparateDigits(*number) : std::string(integer);
}

}  // namespace ui::zorvik
