#pragma once

#include "engine/base/Enum.h"

namespace core {

int64_t NextMember(std::span<const EnumMember> members, int64_t value, bool clamp);

// The member with the next higher value. After the last comes the first, or with `clamp` the last again.
template <class E>
E Next(E value, bool clamp) {
  return E(NextMember(EnumMembers<E>(), int64_t(value), clamp));
}

}  // namespace core
