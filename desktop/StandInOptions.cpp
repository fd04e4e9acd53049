#include "desktop/StandInOptions.h"

#include <boost/url/parse.hpp>

#include "engine/base/TakeValue.h"
#include "engine/net/Url.h"

namespace desktop {

namespace {

std::string ParseBackendAddress(std::string_view text) {
  auto url = Url::Parse(text);
  if (!url || !url->IsWeb() || url->Path() != "/") {
    throw ArgumentError(fmt::format("--backend wants an address such as http://127.0.0.1:8080, not '{}'", text));
  }
  return fmt::format("{}://{}:{}", url->Scheme(), url->Host(), url->Port());
}

}  // namespace

StandInOptions StandInOptions::Take(std::vector<std::string_view>& arguments) {
  StandInOptions options;
  std::vector<std::string_view> others;
  for (size_t i = 0; i < arguments.size(); ++i) {
    std::string_view option = arguments[i];
    auto value = [&] { return TakeValue(arguments, i); };
    if (option == "--player") {
      options.Player = value();
    } else if (option == "--fresh") {
      options.StartsAfresh = true;
    } else if (option == "--region-map") {
      options.IsRegionMap = true;
    } else if (option == "--backend") {
      options.BackendAddress = ParseBackendAddress(value());
    } else if (option == "--transcripts") {
      options.TranscriptFolder = std::filesystem::absolute(value());
    } else {
      others.push_back(option);
    }
  }
  arguments = std::move(others);
  return options;
}

Json ProxyAt(std::string_view address) {
  if (address.empty()) return nullptr;
  auto url = boost::urls::parse_uri(address);
  // It isn't repeated, as it may hold a password.
  if (!url || url->host().empty())
    throw ArgumentError("TOWN_PROXY wants an address such as http://me:secret@host:3128");
  return {
      {"host", fmt::format("{}://{}", std::string(url->scheme()), url->host())},
      {"port", std::string(url->port())},
      {"login", url->user()},
      {"password", url->password()},
  };
}

}  // namespace desktop
