#pragma once

#include "engine/base/Failure.h"

namespace engine {

enum class HttpMethod { Get, Head, Post, Put, Delete };

// As it stands in a request: "GET".
std::string_view VerbOf(HttpMethod method);
std::optional<HttpMethod> MethodOf(std::string_view verb);

// The name of a status in one word, "NotFound"; its number when it has none.
std::string StatusName(int status);

// The headers of a request or a response, in their order. Names are compared without regard to letter case.
class HttpHeaders {
 public:
  using Header = std::pair<std::string, std::string>;

  HttpHeaders() = default;
  HttpHeaders(std::initializer_list<Header> headers);

  std::optional<std::string> Find(std::string_view name) const;
  // Replaces the one of that name. Throws `ArgumentError` for a line break, by which a value could bring headers of its
  // own.
  void Set(std::string name, std::string value);
  void Remove(std::string_view name);

  auto begin() const { return _headers.begin(); }
  auto end() const { return _headers.end(); }

 private:
  std::vector<Header> _headers;
};

// A server through which requests go, also those to this machine.
struct HttpProxy {
  std::string Address;  // "http://proxy.example:3128"
  // Empty when it asks for none.
  std::string Login;
  std::string Password;
};

// Requests that name the same pool use each other's connections. These are closed when nobody refers to it any more.
struct ConnectionPool {
  // What the transport keeps in it.
  std::shared_ptr<void> Connections;
};

struct HttpRequest {
  HttpMethod Method = HttpMethod::Get;
  std::string Url;  // absolute, http or https
  HttpHeaders Headers;
  std::string Body;
  std::optional<HttpProxy> Proxy;
  // Without one, it shares its connections with all others that have none.
  std::shared_ptr<ConnectionPool> Pool;
};

// What a server answered, whatever its status.
struct HttpResponse {
  int Status = 200;
  std::string Reason;
  HttpHeaders Headers;
  std::string Body;
  // Where it came from, after all redirects. `Network` fills it in.
  std::string Url;

  bool IsSuccess() const { return Status >= 200 && Status <= 299; }
};

// No whole answer came: the server can't be reached or trusted, or the line broke.
class TransportFailure : public Failure {
 public:
  using Failure::Failure;
};

}  // namespace engine
