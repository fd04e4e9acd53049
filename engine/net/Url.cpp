/*
 * Turns text into absolute addresses of one normal form, and takes them apart again. `Parse`
 * escapes what may not stand in an address, lets Boost.URL split the result, and builds the text
 * anew from the cleaned parts. `Resolve` joins a link to the page's address and hands it to
 * `Parse`, so what it yields has the same form. Path and query stay escaped in the object and are
 * unescaped only after they have been split, so an escaped "/" or "&" doesn't separate anything.
 */
#include "engine/net/Url.h"

#include <boost/url.hpp>
#include <charconv>

#include "engine/base/Failure.h"

namespace engine {

namespace {

namespace urls = boost::urls;

constexpr auto ValueCharacters = urls::unreserved_chars + ",";
// "%" is missing here because it is fit only where it begins an escape, which takes a look at the
// two characters after it.
constexpr auto AddressCharacters = urls::unreserved_chars + ":/?#[]@!$&'()*+,;=";

bool BeginsWithEscape(std::string_view text) {
  return text.size() >= 3 && text[0] == '%' && urls::grammar::hexdig_chars(text[1]) &&
         urls::grammar::hexdig_chars(text[2]);
}

// Doing this twice changes nothing: "100%" becomes "100%25", and that is an escape already. So
// `Resolve` can pass on text that has been through here.
std::string EscapeStrayCharacters(std::string_view address) {
  std::string escaped;
  for (; !address.empty(); address.remove_prefix(1)) {
    bool isFit = AddressCharacters(address[0]) || BeginsWithEscape(address);
    escaped += isFit ? std::string(1, address[0]) : fmt::format("%{:02X}", uint8_t(address[0]));
  }
  return escaped;
}

std::vector<std::string_view> SplitAt(char separator, std::string_view text) {
  std::vector<std::string_view> parts;
  // The last part has no separator behind it; `find` then gives `npos`, and `substr` stops at the
  // end. As `begin` may equal the size, "a/" gives "a" and "", and an empty text gives one empty
  // part. The parts are views, so the text must outlive them.
  for (size_t begin = 0; begin <= text.size(); begin += parts.back().size() + 1) {
    parts.push_back(text.substr(begin, text.find(separator, begin) - begin));
  }
  return parts;
}

std::string InLowerCase(std::string text) {
  for (char& c : text) c = urls::grammar::to_lower(c);
  return text;
}

// Boost's own normal form keeps a ".." that would lead above the root.
std::string WithoutDotSegments(std::string_view path) {
  std::vector<std::string_view> kept;
  bool endsInDots = false;
  for (auto segment : SplitAt('/', path.substr(path.starts_with('/')))) {
    // Compared unescaped, so "%2e%2E" counts as "..", but kept as it was written. "a%2F..%2Fb" is
    // one segment with another name, and stays.
    auto name = UnescapeUrl(segment);
    endsInDots = name == "." || name == "..";
    if (!endsInDots) kept.push_back(segment);
    if (name == ".." && !kept.empty()) kept.pop_back();
  }
  // A path that ends in dots names a folder: "/a/b/.." leaves "a", and the empty part added here
  // makes it "/a/".
  if (endsInDots) kept.emplace_back();
  return fmt::format("/{}", fmt::join(kept, "/"));
}

}  // namespace

std::optional<Url> Url::Parse(std::string_view text) {
  auto escaped = EscapeStrayCharacters(text);
  auto view = urls::parse_uri(escaped);
  if (!view) return {};

  Url url;
  url._scheme = InLowerCase(view->scheme());
  url._host = InLowerCase(view->host_address());
  // Host and port without the user info, which is how a login gets lost.
  url._authority = InLowerCase(std::string(view->encoded_host_and_port()));
  url._path = std::string(view->encoded_path());
  url._query = std::string(view->encoded_query());
  url._port = url._scheme == "https" || url._scheme == "wss" ? 443 : 80;
  if (auto port = view->port(); !port.empty()) {
    if (std::from_chars(port.begin(), port.end(), url._port).ec != std::errc()) return {};
  }

  url._text = url._scheme + ":";
  if (view->has_authority()) {
    url._path = WithoutDotSegments(url._path);
    url._text += "//" + url._authority;
  }
  url._text += url._path;
  if (view->has_query()) url._text += "?" + url._query;
  if (view->has_fragment()) url._text += "#" + std::string(view->encoded_fragment());
  return url;
}

Url Url::OfWeb(std::string_view text) {
  auto url = Parse(text);
  if (!url || !url->IsWeb()) throw ArgumentError(fmt::format("'{}' is no http or https address", text));
  return *std::move(url);
}

bool Url::HasSameOrigin(const Url& other) const {
  return _scheme == other._scheme && _host == other._host && _port == other._port;
}

std::vector<std::string> Url::Segments() const {
  std::vector<std::string> segments;
  for (auto segment : SplitAt('/', _path)) {
    if (!segment.empty()) segments.push_back(UnescapeUrl(segment));
  }
  return segments;
}

std::vector<std::pair<std::string, std::string>> Url::Parameters() const {
  std::vector<std::pair<std::string, std::string>> parameters;
  for (auto parameter : SplitAt('&', _query)) {
    if (parameter.empty()) continue;
    auto name = parameter.substr(0, parameter.find('='));
    // "flag" has no "=", so the name is all of it, and `min` keeps the start at 4 instead of 5,
    // which gives an empty value. "a=b=c" is split at the first "=" into "a" and "b=c".
    auto value = parameter.substr(std::min(name.size() + 1, parameter.size()));
    parameters.emplace_back(UnescapeUrl(name), UnescapeUrl(value));
  }
  return parameters;
}

std::optional<std::string> Url::Parameter(std::string_view name) const {
  // If a name comes more than once, the first one counts.
  for (auto& [known, value] : Parameters()) {
    if (known == name) return value;
  }
  return {};
}

std::optional<Url> Url::Resolve(std::string_view link) const {
  auto escaped = EscapeStrayCharacters(link);
  auto reference = urls::parse_uri_reference(escaped);
  if (!reference) return {};
  if (reference->has_scheme()) return Parse(escaped);
  if (reference->has_authority()) return Parse(_scheme + ":" + escaped);

  // The folder of the page: "/a/b/page.json" gives "/a/b/", and the link "../c" then makes
  // "/a/b/../c", which `Parse` shortens to "/a/c".
  std::string base = _path.substr(0, _path.rfind('/') + 1);
  if (reference->is_path_absolute()) base.clear();
  // A link without a path stays on the page: "?x=1" replaces the query, while "#top" keeps it.
  if (reference->encoded_path().empty()) base = reference->has_query() || _query.empty() ? _path : _path + "?" + _query;
  return Parse(fmt::format("{}://{}{}{}", _scheme, _authority, base, escaped));
}

std::string EscapeForUrl(std::string_view value) { return urls::encode(value, ValueCharacters); }

// Stray characters are escaped first because Boost throws on a broken escape; a lone "%" becomes
// "%25" and is decoded back to "%".
std::string UnescapeUrl(std::string_view text) { return urls::pct_string_view(EscapeStrayCharacters(text)).decode(); }

}  // namespace engine
