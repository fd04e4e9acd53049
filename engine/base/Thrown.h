#pragma once

#include "engine/base/StackTrace.h"

namespace engine {

// Where this object was thrown, be it by us or by a library. Nothing when it never was, or when many others have been
// since.
std::optional<StackTrace> WhereThrown(const void* thrown);

}  // namespace engine
