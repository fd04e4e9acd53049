#pragma once

namespace core {

// Something touchable with a rank: where a finger hits several things, the lowest order wins, and all that have none
// lose.
class IOrdered {
 public:
  virtual ~IOrdered() = default;
  virtual int Order() const = 0;
};

}  // namespace core
