#pragma once

#include "game/network/json/EmptyNetworkData.h"
#include "game/network/json/INetworkClient.h"
#include "game/network/requests/RequestParamHelper.h"
#include "game/network/requests/SubPath.h"

// An endpoint of a backend is one of the five bases below, with its version, its path and the type of its answer:
//
//     using UserRequest = BaseGetRequest<"v1", "user", data::User>;
//
//     auto user = co_await UserRequest(_ctx.NetworkClient).GetAsync();
//     if (IsDisposed() || !user) co_return;
//
// It is a plain value that may be kept, or be gone before its answer comes.
namespace network {

// A client, and a path on its server.
class BaseRequest {
 public:
  BaseRequest(Ref<INetworkClient> client, std::string_view ver, std::string_view path);

  std::string GetFullPathWithArgs(const SubPath& path, const RequestParamHelper& args) const;

 protected:
  template <class T>
  Task<Answer<T>> Send(HttpMethod method, const SubPath& path, const RequestParamHelper& args,
                       std::function<Json()> writeBody = {}) const {
    return CallFor<T>(_client, {method, GetFullPathWithArgs(path, args), std::move(writeBody)});
  }

  // Keeps a copy, for the body is written later and elsewhere.
  template <class Body>
  static std::function<Json()> WriterOf(Body content) {
    return [content = std::move(content)] { return ToJson(content); };
  }

 private:
  Ref<INetworkClient> _client;
  std::string _fullPath;
};

// A text as the argument of a template.
template <size_t Size>
struct PathText {
  constexpr PathText(const char (&text)[Size]) { std::ranges::copy(text, Letters); }

  char Letters[Size];
};

template <PathText Version, PathText Path, class T>
class BaseGetRequest : public BaseRequest {
 public:
  explicit BaseGetRequest(Ref<INetworkClient> client) : BaseRequest(std::move(client), Version.Letters, Path.Letters) {}

  // What lies below the path may be of another type.
  template <class Below = T>
  Task<Answer<Below>> GetAsync(const SubPath& path = {}, const RequestParamHelper& args = {}) const {
    return Send<Below>(HttpMethod::Get, path, args);
  }
};

// The body is a record or `Json`. Without a type for the answer, a call tells only whether it succeeded.
template <PathText Version, PathText Path, class T = void>
class BasePostRequest : public BaseRequest {
 public:
  explicit BasePostRequest(Ref<INetworkClient> client)
      : BaseRequest(std::move(client), Version.Letters, Path.Letters) {}

  template <class Body = EmptyNetworkData>
  Task<Answer<T>> PostAsync(Body content = {}, const SubPath& path = {}, const RequestParamHelper& args = {}) const {
    return Send<T>(HttpMethod::Post, path, args, WriterOf(std::move(content)));
  }
};

template <PathText Version, PathText Path, class T = void>
class BasePutRequest : public BaseRequest {
 public:
  explicit BasePutRequest(Ref<INetworkClient> client) : BaseRequest(std::move(client), Version.Letters, Path.Letters) {}

  template <class Body = EmptyNetworkData>
  Task<Answer<T>> PutAsync(Body content = {}, const SubPath& path = {}, const RequestParamHelper& args = {}) const {
    return Send<T>(HttpMethod::Put, path, args, WriterOf(std::move(content)));
  }
};

template <PathText Version, PathText Path>
class BaseDeleteRequest : public BaseRequest {
 public:
  explicit BaseDeleteRequest(Ref<INetworkClient> client)
      : BaseRequest(std::move(client), Version.Letters, Path.Letters) {}

  Task<bool> DeleteAsync(const SubPath& path = {}, const RequestParamHelper& args = {}) const {
    return Send<void>(HttpMethod::Delete, path, args);
  }
};

// Asks whether something is there. A "no" is not reported as an error.
template <PathText Version, PathText Path>
class BaseHeadRequest : public BaseRequest {
 public:
  explicit BaseHeadRequest(Ref<INetworkClient> client)
      : BaseRequest(std::move(client), Version.Letters, Path.Letters) {}

  Task<bool> HeadAsync(const SubPath& path = {}, const RequestParamHelper& args = {}) const {
    return Send<void>(HttpMethod::Head, path, args);
  }
};

}  // namespace network
