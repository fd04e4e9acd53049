#pragma once

#include "engine/base/Runtime.h"
#include "game/api/parsers/IApiDataParser.h"
#include "game/core/containers/TypeCollection.h"

namespace api {

// Keeps the one parser of each kind of data: `The<ApiData>().Get<ActionPointsParser>()`.
class ApiData final : public Module {
 public:
  void OnGameEnds() override { EndAll(); }

  template <class T>
  Ref<T> Get() {
    if (!_parsers.Contains<T>()) _parsers.Add(New<T>());
    return _parsers.Get<T>();
  }

  template <class T>
  void SetDirty() {
    Get<T>()->SetDirty();
  }

  void ClearAllData();

  // Another player comes, who gets parsers of their own. What the old ones still wait for reaches nobody.
  void EndAll();

  // While this is off, parsers tell what they have instead of asking the backend.
  bool ParsersSendRequests = true;

 private:
  core::TypeCollection<IApiDataParser> _parsers;
};

}  // namespace api
