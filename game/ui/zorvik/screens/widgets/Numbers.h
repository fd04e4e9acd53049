#pragma once

namespace ui::zorvik {

// With a blank between the thousands: "-1 234 567".
std::string SeparateDigits(int64_t number);
// The same for a text, which stays as it is if it says no whole number.
std::string SeparateDigits(std::string_view integer);

}  // namespace ui::zorvik
