#pragma once

#include "engine/base/Lifetime.h"

namespace engine {

// Follows every object that ends, for as long as it stays in memory.
class Census {
 public:
  Census();
  ~Census();

  // Their types, in alphabetical order.
  std::vector<std::string> Survivors() const;

 private:
  void Note(const Object& ended);

  std::vector<Lifeline> _ended;
};

}  // namespace engine
