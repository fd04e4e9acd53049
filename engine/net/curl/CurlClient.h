#pragma once

#include "engine/base/Disposable.h"
#include "engine/net/Transport.h"

namespace engine {

// Runs all HTTP requests side by side on one thread, with libcurl.
class CurlClient {
 public:
  explicit CurlClient(std::filesystem::path trusted);
  ~CurlClient();

  void Send(HttpLine& line);

 private:
  class Worker;

  std::shared_ptr<Worker> _worker;
  std::thread _thread;
  Ref<IDisposable> _pacing;
  int _lastId = 0;
};

}  // namespace engine
