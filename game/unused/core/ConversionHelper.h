#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Failure.h"
#include "engine/base/ParseNumber.h"
#include "engine/base/Text.h"

namespace core {

// Reads a value from a text that stands for it. Throws an `ArgumentError` when the text doesn't. What no text can stand
// for has its default value.
struct ConversionHelper {
  template <class T>
  static T ConvertFromString(std::string_view text) {
    if constexpr (std::is_convertible_v<std::string, T>) {
      return std::string(text);
    } else if constexpr (std::is_same_v<T, bool>) {
      if (EqualsIgnoringCase(text, "true")) return true;
      if (EqualsIgnoringCase(text, "false")) return false;
      Refuse(text);
    } else if constexpr (std::is_arithmetic_v<T>) {
      auto value = ParseNumber<T>(text);
      if (!value) Refuse(text);
      return *value;
    } else if constexpr (std::is_enum_v<T>) {
      auto value = ParseEnum<T>(text);
      if (!value) Refuse(text);
      return *value;
    } else {
      return T();
    }
  }

 private:
  [[noreturn]] static void Refuse(std::string_view text) {
    throw ArgumentError(fmt::format("'{}' is not a valid value", text));
  }
};

}  // namespace core
