#pragma once

namespace engine {

// The chain of calls that led to a place. Taking one is quick; names are looked up only for its text.
class StackTrace {
 public:
  static StackTrace Here();

  // A line for each call, the innermost first: "town::Bakery::Open (town+0x4f2a10)". `llvm-symbolizer` tells file and
  // line of such an address.
  std::string ToText() const;

 private:
  std::array<void*, 16> _calls{};
  int _count = 0;
};

}  // namespace engine
