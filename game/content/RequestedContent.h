#pragma once

#include "engine/base/Log.h"
#include "engine/net/Download.h"

namespace content {

// Something that is downloaded whenever it is asked for, and kept nowhere.
template <class T>
class RequestedContent : public Object {
 public:
  explicit RequestedContent(std::string url) : _url(std::move(url)) {}

  // Nothing when the server doesn't give it, or gives something else.
  Task<Ref<T>> GetAsync() {
    try {
      co_return co_await ConvertResult(co_await Download(_url));
    } catch (const Failure& failure) {
      Log::Warning("{}: {}", ShortTypeName(typeid(*this)), failure.what());
      co_return nullptr;
    }
  }

 protected:
  virtual Task<Ref<T>> ConvertResult(std::string body) = 0;

 private:
  std::string _url;
};

}  // namespace content
