#pragma once

#include <charconv>

namespace engine {

// Takes a number off the start of the text. Nothing when none stands there, or it doesn't fit the type.
template <class T>
std::optional<T> TakeNumber(std::string_view& text) {
  T number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc()) return {};
  text.remove_prefix(size_t(end - text.data()));
  return number;
}

// Nothing unless all of the text is the number: no blanks, no plus sign. "inf" and "nan" are floating-point numbers.
template <class T>
std::optional<T> ParseNumber(std::string_view text) {
  auto number = TakeNumber<T>(text);
  return text.empty() ? number : std::nullopt;
}

}  // namespace engine
