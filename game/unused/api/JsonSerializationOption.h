/*
 * Writes Json as text with ToText and reads it back with ParseBytesToJson, under the content type
 * application/json. It has no fields of its own.
 */
#pragma once

#include "game/api/responses/ResponseJson.h"
#include "game/unused/api/ISerializationOption.h"

namespace api {

class JsonSerializationOption final : public Object, public ISerializationOption {
 public:
  std::string ContentType() const override { return "application/json"; }
  std::string Serialize(const Json& data) const override { return ToText(data); }
  Json Deserialize(const std::string& text) const override { return ParseBytesToJson(text); }
};

}  // namespace api
