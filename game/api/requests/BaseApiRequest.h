#pragma once

#include "engine/net/Http.h"
#include "engine/tasks/Task.h"

namespace api {

// What all requests of the first generation's API have in common, whatever they take and bring.
class BaseApiRequest : public Object {
 public:
  // Where it was sent last; empty before the first time.
  const std::string& Url() const { return _url; }
  // Of its class, as the log shows it.
  std::string Name() const { return ShortTypeName(typeid(*this)); }

 protected:
  virtual HttpMethod Method() const = 0;
  // Behind the host: "v1/user".
  virtual std::string Path() const = 0;
  // The whole address.
  virtual std::string AddressOn(const std::string& host) const { return fmt::format("{}/{}", host, Path()); }
  // Whether the server wants to know who asks.
  virtual bool NeedAuthHeader() const { return true; }
  // JSON; empty for no body.
  virtual std::string Content() const { return {}; }
  // How many seconds the server has for its answer.
  virtual float Patience() const { return 15; }

  // What the configuration and the operations above make of it. Throws what any of them throws, `NullReference` while
  // nobody is signed in, and `ArgumentError` for an address that is none.
  HttpRequest MakeRequest();

  struct Exchange {
    std::optional<HttpResponse> Response;
    // Why there is no response.
    std::string Message;
  };

  // Tries a few times to get a response, with pauses. What may change something on the server is sent again only if it
  // can't have arrived. Ends with nothing when the one who asked has signed out meanwhile.
  Task<std::optional<Exchange>> Send(HttpRequest request);

 private:
  std::string _url;
};

}  // namespace api
