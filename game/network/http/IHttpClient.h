#pragma once

#include "engine/base/Disposable.h"
#include "engine/net/Http.h"
#include "engine/tasks/Task.h"

namespace network {

// One call to a backend. Only POST and PUT have content.
struct HttpCall {
  HttpMethod Method = HttpMethod::Get;
  std::string Path;  // "v1/user", without the host
  std::string Content;
  std::string ContentType;
  // When it fails, only an expired token is told.
  bool IsQuiet = false;

  bool HasContent() const { return Method == HttpMethod::Post || Method == HttpMethod::Put; }
  // As the log tells it: "GET v1/user".
  std::string Name() const { return fmt::format("{} {}", VerbOf(Method), Path); }
};

// Ends without a response when a layer has dealt with a failure.
using ResponseTask = Task<std::optional<HttpResponse>>;

// What all layers between the JSON client and the network have in common. Each adds one thing to the one below it.
class IHttpClient {
 public:
  virtual ~IHttpClient() = default;

  virtual ResponseTask SendAsync(HttpCall call) = 0;

  ResponseTask HeadAsync(std::string path) { return SendAsync({HttpMethod::Head, std::move(path)}); }
  ResponseTask GetAsync(std::string path) { return SendAsync({HttpMethod::Get, std::move(path)}); }
  ResponseTask DeleteAsync(std::string path) { return SendAsync({HttpMethod::Delete, std::move(path)}); }
  ResponseTask PostAsync(std::string path, std::string content) {
    return SendAsync({HttpMethod::Post, std::move(path), std::move(content)});
  }
  ResponseTask PutAsync(std::string path, std::string content) {
    return SendAsync({HttpMethod::Put, std::move(path), std::move(content)});
  }
};

class IDisposableHttpClient : public IHttpClient, public virtual IDisposable {};

}  // namespace network
