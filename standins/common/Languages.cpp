/*
 * Replaces each object that has an "en" key by one of its values, walking down through objects and
 * arrays.
 */
#include "standins/common/Languages.h"

namespace standins {

Json InLanguage(Json data, const std::string& language) {
  if (data.is_object() && data.contains("en")) return data[data.contains(language) ? language : "en"];
  if (data.is_structured()) {
    for (Json& part : data) part = InLanguage(std::move(part), language);
  }
  return data;
}

}  // namespace standins
