/*
 * Fails the use of an empty reference with the short name of its type.
 */
#include "engine/base/Ref.h"

#include "engine/base/Failure.h"

namespace engine {

void ThrowNullReference(const std::type_info& type) {
  throw NullReference(fmt::format("A missing {} was used", ShortTypeName(type)));
}

}  // namespace engine
