#pragma once

#include <dlfcn.h>

#include "engine/base/Failure.h"

namespace engine::ffmpeg {

// A function of a library that is loaded when one of its functions is first called.
template <class Function>
class LateFunction {
 public:
  constexpr LateFunction(const char* library, const char* name) : _library(library), _name(name) {}

  template <class... Arguments>
  auto operator()(Arguments... arguments) const {
    Function* found = _found;
    if (!found) _found = found = Find();
    return found(arguments...);
  }

 private:
  Function* Find() const {
    void* library = dlopen(_library, RTLD_NOW);
    void* function = library ? dlsym(library, _name) : nullptr;
    if (!function) throw Failure(fmt::format("There are no videos without {}: {}", _library, dlerror()));
    return reinterpret_cast<Function*>(function);
  }

  const char* _library;
  const char* _name;
  mutable std::atomic<Function*> _found = nullptr;
};

}  // namespace engine::ffmpeg
