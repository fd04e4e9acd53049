#pragma once

#include "engine/base/Disposable.h"

namespace api {

// Whatever keeps some of the player's data, as `ApiData` sees it.
class IApiDataParser : public virtual IDisposable {
 public:
  // The server's data has changed, so the next who asks has to wait for it.
  virtual void SetDirty() = 0;
  // Forgets the data.
  virtual void ClearData() = 0;
};

}  // namespace api
