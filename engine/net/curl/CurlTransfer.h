#pragma once

#include <curl/curl.h>

#include "engine/net/DistantLine.h"

namespace engine {

// One request in the hands of libcurl. It is made on the main thread, and then belongs to that of the `CurlClient`.
class CurlTransfer {
 public:
  CurlTransfer(HttpRequest request, DistantLine<HttpLine> line)
      : _request(std::move(request)), _line(std::move(line)) {}
  CurlTransfer(const CurlTransfer&) = delete;
  ~CurlTransfer();

  void Start(CURLM* multi, const std::filesystem::path& trusted);
  void TellProgress();
  void Finish(CURLcode result);

  const CURL* Handle() const { return _easy; }

 private:
  template <class Value>
  void Set(CURLoption option, Value value) {
    curl_easy_setopt(_easy, option, value);
  }
  void SetMethod();
  void SetHeaders();
  void SetProxy();
  void SetPool();

  static size_t OnHeader(char* bytes, size_t, size_t count, void* self);
  static size_t OnBody(char* bytes, size_t, size_t count, void* self);

  HttpRequest _request;
  DistantLine<HttpLine> _line;
  HttpResponse _response;
  size_t _toldSize = 0;
  CURLM* _multi = nullptr;
  CURL* _easy = nullptr;
  curl_slist* _headers = nullptr;
  char _error[CURL_ERROR_SIZE] = "";
};

}  // namespace engine
