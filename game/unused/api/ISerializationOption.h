#pragma once

#include "engine/data/Json.h"

namespace api {

// How a `NetworkClient` writes what it sends. What can't be written or read is told in the log.
class ISerializationOption {
 public:
  virtual ~ISerializationOption() = default;

  virtual std::string ContentType() const = 0;
  // Empty when it can't.
  virtual std::string Serialize(const Json& data) const = 0;
  // Null when it can't.
  virtual Json Deserialize(const std::string& text) const = 0;
};

}  // namespace api
