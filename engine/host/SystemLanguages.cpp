#include "engine/host/SystemLanguages.h"

#include <SDL.h>

namespace engine {

std::vector<std::string> SystemLanguages() {
  std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), SDL_free);
  std::vector<std::string> languages;
  for (const SDL_Locale* locale = locales.get(); locale && locale->language; ++locale) {
    languages.emplace_back(locale->language);
  }
  return languages;
}

}  // namespace engine
