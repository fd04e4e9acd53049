/*
 * Ends a trace before disposing the belongings beside it, and gives a lifeline its owner's trace.
 */
#include "engine/base/Lifetime.h"

#include "engine/base/Log.h"

namespace engine {

void Lifetime::End() {
  _trace->End();
  _belongings.Close();
  LogFailures([this] { _belongings.DisposeAll(); });
}

Lifeline::Lifeline(const Object* owner) {
  Ref<Trace> trace = owner ? Ref(&Trace::Of(*owner)) : New<Trace>();
  // With an empty `_trace` instead, `IsCut` would stay false.
  if (!owner) trace->End();
  _trace = std::move(trace);
}

}  // namespace engine
