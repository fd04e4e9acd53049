#include "engine/host/SystemLanguages.h"

namespace engine {

namespace {

std::string Variable(const char* name) {
  const char* value = std::getenv(name);
  return value ? value : "";
}

}  // namespace

std::vector<std::string> SystemLanguages() {
  std::string locales;
  for (auto name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    if (locales.empty()) locales = Variable(name);
  }
  // The first of these that is set counts. "LANGUAGE" lists dearer ones, unless no translation is wanted.
  if (locales != "C" && locales != "POSIX") locales = Variable("LANGUAGE") + ":" + locales;

  std::vector<std::string> languages;
  std::istringstream each(locales);
  // Such as "kk_KZ.UTF-8".
  for (std::string locale; std::getline(each, locale, ':');) {
    languages.push_back(locale.substr(0, locale.find_first_of("_.@")));
  }
  return languages;
}

}  // namespace engine
