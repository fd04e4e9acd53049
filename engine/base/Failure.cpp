/*
 * Cuts a type name to its last part, looking for scopes only before the first `<`:
 * "std::vector<town::Cake>" gives "vector<town::Cake>".
 */
#include "engine/base/Failure.h"

#include <boost/core/demangle.hpp>

namespace engine {

std::string ShortTypeName(const std::type_info& type) {
  std::string name = boost::core::demangle(type.name());
  auto end = std::min(name.find('<'), name.size());
  auto scope = name.rfind("::", end);
  return scope == std::string::npos ? name : name.substr(scope + 2);
}

}  // namespace engine
