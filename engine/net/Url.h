#pragma once

namespace engine {

// An absolute address in its normal form: scheme and host in lower case, no login, and no "." or ".." in its path.
class Url {
 public:
  // Nothing when the text is no absolute address. What may not stand in one, such as a blank, is escaped.
  static std::optional<Url> Parse(std::string_view text);
  // Throws `ArgumentError` for all but an http or https address.
  static Url OfWeb(std::string_view text);

  const std::string& Text() const { return _text; }
  const std::string& Scheme() const { return _scheme; }
  const std::string& Host() const { return _host; }
  // Host and port as they are written: "[::1]:8080".
  const std::string& Authority() const { return _authority; }
  // The usual one of the scheme when it names none.
  int Port() const { return _port; }
  // Both as they are written, with their escapes. The path begins with "/" if there is a host; the query has no "?".
  const std::string& Path() const { return _path; }
  const std::string& Query() const { return _query; }

  bool IsWeb() const { return (_scheme == "http" || _scheme == "https") && !_host.empty(); }
  bool HasSameOrigin(const Url& other) const;

  // The parts of the path, and the names and values of the query in their order; both unescaped.
  std::vector<std::string> Segments() const;
  std::vector<std::pair<std::string, std::string>> Parameters() const;
  std::optional<std::string> Parameter(std::string_view name) const;

  // Where a link on this page leads; nothing when it is no link.
  std::optional<Url> Resolve(std::string_view link) const;

 private:
  Url() = default;

  std::string _text;
  std::string _scheme;
  std::string _host;
  std::string _authority;
  std::string _path;
  std::string _query;
  uint16_t _port = 0;
};

// Makes a value fit for one segment of a path or for a query. Commas stay, as lists of ids are written with them.
std::string EscapeForUrl(std::string_view value);
// A "%" that begins no escape stays as it is.
std::string UnescapeUrl(std::string_view text);

}  // namespace engine
