#pragma once

#include "engine/data/Json.h"
#include "standins/common/Engine.h"

namespace standins {

// In the data of the stand-ins, a text for people stands in all languages: {"en": "Hi", "ru": "Привет", "kk": "Сәлем"}.
// This gives the data with one text in the place of each such, the English one where the language is missing.
Json InLanguage(Json data, const std::string& language);

}  // namespace standins
