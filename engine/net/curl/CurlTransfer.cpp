/*
 * Takes one request through libcurl: `Start` translates it into options and adds it to the multi
 * handle, the two static callbacks gather headers and body into `_response`, and `Finish` tells
 * the outcome. libcurl keeps pointers to the body, the header list, the error buffer and this
 * object, so all of them must stay in place until the handle is removed.
 */
#include "engine/net/curl/CurlTransfer.h"

namespace engine {

namespace {

// A server can't fill the memory, be it with a small body that unpacks to a huge one.
constexpr size_t LargestBody = 256 << 20;

std::string Trimmed(std::string_view text) {
  // If there are only blanks, `min` removes them all. In the next line `npos + 1` wraps to 0, so
  // the result is empty.
  text.remove_prefix(std::min(text.find_first_not_of(" \t"), text.size()));
  return std::string(text.substr(0, text.find_last_not_of(" \t\r\n") + 1));
}

// With these the request can't have reached the server, so `Finish` tells `Refuse` instead of
// `Fail`.
bool IsBeforeSending(CURLcode failure) {
  return failure == CURLE_COULDNT_RESOLVE_PROXY || failure == CURLE_COULDNT_RESOLVE_HOST ||
         failure == CURLE_COULDNT_CONNECT || failure == CURLE_SSL_CONNECT_ERROR;
}

}  // namespace

CurlTransfer::~CurlTransfer() {
  // A handle must leave the multi handle before it is cleaned up, and the header list may be freed
  // only after that. `_multi` is null if the transfer was never started.
  if (_multi) curl_multi_remove_handle(_multi, _easy);
  curl_easy_cleanup(_easy);
  curl_slist_free_all(_headers);
}

void CurlTransfer::Start(CURLM* multi, const std::filesystem::path& trusted) {
  _easy = curl_easy_init();
  Set(CURLOPT_URL, _request.Url.c_str());
  Set(CURLOPT_PROTOCOLS_STR, "http,https");
  Set(CURLOPT_ACCEPT_ENCODING, "");
  // Keeps libcurl from using signals, which don't go well with several threads.
  Set(CURLOPT_NOSIGNAL, 1L);
  if (!trusted.empty()) Set(CURLOPT_CAINFO, trusted.c_str());
  Set(CURLOPT_ERRORBUFFER, _error);
  Set(CURLOPT_HEADERFUNCTION, OnHeader);
  Set(CURLOPT_HEADERDATA, this);
  Set(CURLOPT_WRITEFUNCTION, OnBody);
  Set(CURLOPT_WRITEDATA, this);
  SetMethod();
  SetHeaders();
  SetProxy();
  SetPool();
  // Last, as the options must be complete before the transfer runs.
  curl_multi_add_handle(_multi = multi, _easy);
}

void CurlTransfer::SetMethod() {
  auto method = _request.Method;
  // With only the verb replaced, libcurl would wait for a body that doesn't come.
  if (method == HttpMethod::Head) return Set(CURLOPT_NOBODY, 1L);
  Set(CURLOPT_CUSTOMREQUEST, std::string(VerbOf(method)).c_str());
  // Post and Put go on even without a body, so that they send a length of 0.
  if (method != HttpMethod::Post && method != HttpMethod::Put && _request.Body.empty()) return;
  Set(CURLOPT_POSTFIELDS, _request.Body.data());
  // The size is given, or a zero byte would end the body early.
  Set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(_request.Body.size()));
}

void CurlTransfer::SetHeaders() {
  auto add = [this](const std::string& header) { _headers = curl_slist_append(_headers, header.c_str()); };
  // "Name;" sends an empty header, and "Name:" keeps libcurl from adding one of its own.
  for (auto& [name, value] : _request.Headers) add(value.empty() ? name + ";" : name + ": " + value);
  // For a body libcurl would otherwise claim that it is a form.
  if (!_request.Headers.Find("Content-Type")) add("Content-Type:");
  // Keeps libcurl from asking leave before it sends a larger body, and from waiting for the reply.
  add("Expect:");
  Set(CURLOPT_HTTPHEADER, _headers);
}

void CurlTransfer::SetProxy() {
  auto proxy = _request.Proxy.value_or(HttpProxy());
  // Set even when empty, or variables of the environment would decide.
  Set(CURLOPT_PROXY, proxy.Address.c_str());
  Set(CURLOPT_NOPROXY, "");
  // Not every proxy tells that it hangs up, and curl gives up after trying five connections that have ended so.
  Set(CURLOPT_FORBID_REUSE, long(!proxy.Address.empty()));
  if (proxy.Login.empty()) return;
  Set(CURLOPT_PROXYUSERNAME, proxy.Login.c_str());
  Set(CURLOPT_PROXYPASSWORD, proxy.Password.c_str());
}

void CurlTransfer::SetPool() {
  if (!_request.Pool) return;
  auto& connections = _request.Pool->Connections;
  if (!connections) {
    // Made by the first request of the pool; later ones find it and can use its open connections
    // again.
    connections.reset(curl_share_init(), curl_share_cleanup);
    curl_share_setopt(connections.get(), CURLSHOPT_SHARE, CURL_LOCK_DATA_CONNECT);
  }
  Set(CURLOPT_SHARE, connections.get());
}

size_t CurlTransfer::OnHeader(char* bytes, size_t, size_t count, void* self) {
  auto& response = static_cast<CurlTransfer*>(self)->_response;
  std::string_view line(bytes, count);
  if (line.starts_with("HTTP/")) {
    // "HTTP/1.1 404 Not Found". What came before it was a proxy's answer, or a provisional one.
    size_t afterStatus = line.find(' ', line.find(' ') + 1);
    response = {.Reason = Trimmed(line.substr(std::min(afterStatus, count)))};
  } else if (size_t colon = line.find(':'); colon != std::string_view::npos) {
    try {
      response.Headers.Set(Trimmed(line.substr(0, colon)), Trimmed(line.substr(colon + 1)));
    } catch (const ArgumentError&) {
      // An exception must not pass through libcurl's C code, so a header that is refused ends the
      // transfer instead.
      return CURL_WRITEFUNC_ERROR;
    }
  }
  return count;
}

size_t CurlTransfer::OnBody(char* bytes, size_t, size_t count, void* self) {
  auto& body = static_cast<CurlTransfer*>(self)->_response.Body;
  // Counts bytes after unpacking. Checked before appending, so the body never grows beyond the
  // limit.
  if (body.size() + count > LargestBody) return CURL_WRITEFUNC_ERROR;
  body.append(bytes, count);
  return count;
}

void CurlTransfer::TellProgress() {
  size_t size = _response.Body.size();
  // Tells only a size that has changed since the last time, as this is called in every round of
  // the thread.
  if (std::exchange(_toldSize, size) != size) _line.Tell([size](HttpLine& line) { line.Progress(size); });
}

void CurlTransfer::Finish(CURLcode result) {
  if (result != CURLE_OK) {
    // The buffer has the more exact words, but stays empty for some failures.
    std::string why = *_error ? _error : curl_easy_strerror(result);
    return _line.Tell([=](HttpLine& line) { IsBeforeSending(result) ? line.Refuse(why) : line.Fail(why); });
  }
  long status = 0;
  curl_easy_getinfo(_easy, CURLINFO_RESPONSE_CODE, &status);
  _response.Status = int(status);
  // Shared, so that copying the function doesn't copy the body.
  auto response = std::make_shared<HttpResponse>(std::move(_response));
  _line.Tell([response](HttpLine& line) { line.Answer(std::move(*response)); });
}

}  // namespace engine
