/*
 * Each `Dispose` runs in its own guard while the list is walked from its back.
 */
#include "engine/base/Disposable.h"

#include "engine/base/Log.h"

namespace engine {

void DisposeLastFirst(std::vector<Ref<IDisposable>> items) {
  for (auto item = items.rbegin(); item != items.rend(); ++item) LogFailures([&] { (*item)->Dispose(); });
}

}  // namespace engine
