#pragma once

#include "engine/data/Records.h"
#include "engine/tasks/ThreadPool.h"
#include "game/host/Profile.h"

namespace network {

// A settings file on the content server. It is downloaded whenever it is asked for. When that fails or takes long, the
// last good text serves, which is kept in the preferences; what comes later is for the next time. The request may be
// gone before its answer comes.
class S3ConfigRequest {
 public:
  // The text is kept under the name of the request's type.
  S3ConfigRequest(std::string typeName, std::string fileName, host::ApiEnvironment apiEnv);

  std::string URL() const;

  // Nothing when neither the server nor the device has it; the log then tells why.
  Task<std::optional<std::string>> GetAsyncRaw() const;

 protected:
  struct Kind {
    // For the log: "config", "Config".
    const char *Noun, *Label;
    // Throws when a text is of no use. Runs on another thread.
    void (*Check)(const std::string& text);
  };

  static Task<std::optional<std::string>> Fetch(S3ConfigRequest request, Kind kind);

 private:
  // By their addresses.
  using Texts = std::map<std::string, std::string>;

  static Task<std::string> FetchAnew(S3ConfigRequest request, Kind kind);
  static Task<std::optional<std::string>> FallBack(S3ConfigRequest request, Kind kind, Task<std::string> fresh,
                                                   std::exception_ptr failure);

  std::optional<std::string> KeptText() const;
  void Drop(const std::string& text) const;
  void UpdateData(const std::string& data) const;
  // Takes out the text of this file, if it is there.
  Texts::node_type TakeText(Texts& texts) const;
  Texts GetCachedData(bool isOld) const;
  void SaveCachedData(const Texts& data, bool isOld) const;
  std::string GetPrefsKey(bool isOld) const;

  std::string _typeName;
  // On the content server.
  std::string _path;
};

// One whose text is a record.
template <class T>
class TypedS3ConfigRequest : public S3ConfigRequest {
 public:
  using S3ConfigRequest::S3ConfigRequest;

  Task<std::optional<T>> GetAsync() const { return FetchRecord(*this); }

 private:
  static Task<std::optional<T>> FetchRecord(S3ConfigRequest request) {
    auto text = co_await Fetch(request, {"config", "Config", [](auto& text) { FromJsonText<T>(text); }});
    if (!text) co_return std::nullopt;
    co_return co_await RunOnPool([&] { return FromJsonText<T>(*text); });
  }
};

}  // namespace network
