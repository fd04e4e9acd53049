/*
 * Downloads a settings text, checks it and keeps it, and serves the kept one when the download
 * fails or is late. `Fetch` starts `FetchAnew` and turns to `FallBack` on a failure. The kept
 * texts lie in the preferences as two maps for each type name, the current and the previous ones,
 * and answers are served from the current map.
 */
#include "game/network/static/S3ConfigRequest.h"

#include "engine/base/Log.h"
#include "engine/files/Preferences.h"
#include "engine/net/ContentServer.h"
#include "engine/net/Download.h"
#include "engine/net/Url.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/IgnoreFailure.h"

namespace network {

namespace {

// Whether both name the same file of a host, be it on another port.
bool IsSameFile(std::string_view address, std::string_view other) {
  auto url = Url::Parse(address), otherUrl = Url::Parse(other);
  return url && otherUrl && url->Host() == otherUrl->Host() && url->Path() == otherUrl->Path();
}

}  // namespace

// Any environment but `prod` reads the debug folder: `Pigeon.json` lies at
// `Solvarn/Configs/Static/Debug/Pigeon.json`.
S3ConfigRequest::S3ConfigRequest(std::string typeName, std::string fileName, host::ApiEnvironment apiEnv)
    : _typeName(std::move(typeName)),
      _path(fmt::format("Solvarn/Configs/Static/{}/{}", apiEnv == host::ApiEnvironment::prod ? "Production" : "Debug",
                        fileName)) {}

std::string S3ConfigRequest::URL() const { return The<ContentServer>().UrlOf(_path); }

Task<std::optional<std::string>> S3ConfigRequest::GetAsyncRaw() const {
  return Fetch(*this, {"text", "text", [](auto&) {}});
}

// Static and with its arguments by value, so that the coroutine owns copies and doesn't depend on
// the request it was called on.
Task<std::optional<std::string>> S3ConfigRequest::Fetch(S3ConfigRequest request, Kind kind) {
  constexpr float Patience = 3;
  auto fresh = FetchAnew(request, kind);
  // When the kept text is served after a timeout, nobody awaits the download any more, and it may
  // still fail.
  IgnoreFailure(fresh);
  // C++ allows no `co_await` inside a handler, so the failure is carried out of it to the call
  // below.
  std::exception_ptr failure;
  try {
    // With nothing to fall back on, the download gets all the time it needs.
    if (!request.KeptText()) co_return co_await fresh;
    co_return co_await WithTimeout(fresh, Patience);
  } catch (const Failure&) {
    failure = std::current_exception();
  }
  co_return co_await FallBack(request, kind, fresh, failure);
}

Task<std::string> S3ConfigRequest::FetchAnew(S3ConfigRequest request, Kind kind) {
  // Without a copy, a moment's fault would leave the town without what the file brings until it is loaded anew.
  auto download = [url = request.URL()] { return Download(url); };
  auto text = co_await (request.KeptText() ? download() : InTwoTries(download));
  // Comes before `UpdateData`, so a text that fails the check never replaces a good one.
  co_await RunOnPool([&] { kind.Check(text); });
  Log::Info("S3 {}: {}", kind.Label, text);
  request.UpdateData(text);
  co_return text;
}

Task<std::optional<std::string>> S3ConfigRequest::FallBack(S3ConfigRequest request, Kind kind, Task<std::string> fresh,
                                                           std::exception_ptr failure) {
  auto text = request.KeptText();
  if (!text) {
    Log::Error("Failed to get {} from {} (no cache)\n{}", kind.Noun, request.URL(), Describe(failure));
    co_return std::nullopt;
  }
  try {
    co_await RunOnPool([&] { kind.Check(*text); });
    Log::Warning("Failed to get {} from {} (use cache)", kind.Noun, request.URL());
    co_return text;
  } catch (const Failure&) {
    failure = std::current_exception();
  }
  // The download may have stored a better text while the check ran, so the one that failed is
  // named.
  request.Drop(*text);
  try {
    // It may only be late.
    co_return co_await fresh;
  } catch (const Failure&) {
    Log::Error("Failed to get {} from cache {}\n{}", kind.Noun, request.URL(), Describe(failure));
    co_return std::nullopt;
  }
}

std::optional<std::string> S3ConfigRequest::KeptText() const {
  auto texts = GetCachedData(false);
  auto own = TakeText(texts);
  return own ? std::optional(own.mapped()) : std::nullopt;
}

// A newer one stays.
void S3ConfigRequest::Drop(const std::string& text) const {
  auto texts = GetCachedData(false);
  // `TakeText` changes just this copy of the map. Unless it is saved, nothing is dropped.
  if (auto own = TakeText(texts); own && own.mapped() == text) SaveCachedData(texts, false);
}

void S3ConfigRequest::UpdateData(const std::string& data) const {
  auto current = GetCachedData(false), old = GetCachedData(true);
  // Moves the current text to the old map, then stores the new one: with A kept and B coming, old
  // holds A and current B. If B comes again, both hold B. Taking the entry out also removes one
  // filed under another port, so a file isn't kept twice.
  if (auto before = TakeText(current); before && !before.mapped().empty()) {
    TakeText(old);
    old[URL()] = std::move(before.mapped());
    SaveCachedData(old, true);
  }
  current[URL()] = data;
  SaveCachedData(current, false);
}

S3ConfigRequest::Texts::node_type S3ConfigRequest::TakeText(Texts& texts) const {
  auto own = texts.find(URL());
  // The exact address goes first. The same file on another port is the second choice.
  if (own == texts.end()) own = std::ranges::find_if(texts, [&](auto& text) { return IsSameFile(text.first, URL()); });
  return own == texts.end() ? Texts::node_type() : texts.extract(own);
}

S3ConfigRequest::Texts S3ConfigRequest::GetCachedData(bool isOld) const {
  try {
    // A missing entry reads as `{}`, an empty map.
    return FromJsonText<Texts>(The<Preferences>().Text(GetPrefsKey(isOld), "{}"));
  } catch (const BadData& failure) {
    Log::Warning("{} is damaged, and is dropped: {}", GetPrefsKey(isOld), failure.what());
    The<Preferences>().Remove(GetPrefsKey(isOld));
    return {};
  }
}

void S3ConfigRequest::SaveCachedData(const Texts& data, bool isOld) const {
  The<Preferences>().Set(GetPrefsKey(isOld), ToJsonText(data));
  The<Preferences>().Save();
}

std::string S3ConfigRequest::GetPrefsKey(bool isOld) const { return _typeName + (isOld ? "_old" : "_current"); }

}  // namespace network
