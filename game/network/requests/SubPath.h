#pragma once

#include "engine/base/Enum.h"

namespace network {

// What a call adds to the path of its endpoint: `SubPath("{}/reward", id)`. Whatever a value holds, it stays within its
// own segment. Members of enumerations are written by name.
class SubPath {
  template <class>
  using AsText = std::string;

 public:
  SubPath() = default;

  template <class... Values>
  explicit SubPath(fmt::format_string<AsText<Values>...> pattern, const Values&... values)
      : _text(fmt::format(pattern, Segment(values)...)) {}

  const std::string& Text() const { return _text; }

 private:
  template <class T>
  static std::string Segment(const T& value) {
    if constexpr (std::is_enum_v<T>) {
      return Escape(NameOf(value));
    } else {
      return Escape(fmt::format("{}", value));
    }
  }

  static std::string Escape(std::string_view value);

  std::string _text;
};

}  // namespace network
