#pragma once

#include "game/api/requests/BaseApiRequest.h"
#include "game/core/containers/TypeCollection.h"

namespace api {

// Keeps the one request object of each endpoint: `The<Api>().Get<ApiUser>()`.
class Api final : public Module {
 public:
  template <class T>
  Ref<T> Get() {
    auto known = _requests.Get<T>();
    return known ? known : Create<T>(true);
  }

  // A new one, which takes the place of the one there is only if `cache` says so.
  template <class T>
  Ref<T> Create(bool cache) {
    auto request = New<T>();
    if (cache) _requests.Add(request, true);
    return request;
  }

 private:
  core::TypeCollection<BaseApiRequest> _requests;
};

}  // namespace api
