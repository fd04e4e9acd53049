/*
 * Turns the host's JSON texts into messages and back. Parse reads the object first, then type,
 * track id and error through readers of their own, which end in ThrowUnreadable when a value
 * doesn't fit. The reasons given there are fixed words. The constructor then checks the rules that
 * hold for a message however it is made.
 */
#include "game/host/messaging/NativeMessage.h"

#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/string_generator.hpp>
#include <boost/uuid/uuid_io.hpp>

#include "engine/base/Enum.h"
#include "engine/data/FieldType.h"

namespace host {

namespace {

[[noreturn]] void ThrowUnreadable(std::string_view reason) {
  throw BadData(fmt::format("A message of the host can't be read: {}", reason));
}

const Json& PropertyOf(const Json& object, std::string_view key) {
  // One shared null stands for what is absent, so the reference stays valid and callers treat a
  // missing key and a null one alike.
  static const Json absent;
  auto found = object.find(key);
  return found == object.end() ? absent : *found;
}

Json ReadObject(std::string_view text) {
  try {
    if (Json data = ParseWireJson(text); data.is_object()) return data;
  } catch (const BadData&) {
    // Takes the place of the parser's failure, so that these fixed words get out whatever the
    // parser's own say.
    ThrowUnreadable("it isn't JSON");
  }
  ThrowUnreadable("it isn't an object");
}

MessageType ReadType(const Json& type) {
  auto known = ParseEnum<MessageType>(TextOf(type));
  // A number may parse and still name no member, such as 2, so the name is checked as well; 0
  // passes as Request.
  if (!known || NameOf(*known).empty()) ThrowUnreadable("it has no \"type\"");
  return *known;
}

NativeMessage::Id ReadTrackId(const Json& trackId) {
  try {
    // A missing id becomes an empty text here, which the generator refuses with std::runtime_error
    // like other bad text.
    return boost::uuids::string_generator()(TextOf(trackId));
  } catch (const std::runtime_error&) {
    ThrowUnreadable("it has no \"trackId\"");
  }
}

std::optional<NativeMessageError> ReadError(const Json& error) {
  if (error.is_null()) return {};
  if (!error.is_object()) ThrowUnreadable("its \"error\" isn't an object");
  auto text = [&](std::string_view key) {
    const Json& value = PropertyOf(error, key);
    return value.is_null() ? std::nullopt : std::optional(TextOf(value));
  };
  return NativeMessageError{text("name"), text("description")};
}

}  // namespace

Json NativeMessageError::ToJson() const {
  // The name is written even when there is none, as null; a missing description is left out.
  Json data{{"name", Name ? Json(*Name) : Json()}};
  if (Description) data["description"] = *Description;
  return data;
}

std::string NativeMessageError::ToLogString() const {
  return fmt::format("NativeMessageError - {} : {}", Name.value_or(""), Description.value_or(""));
}

NativeMessage::NativeMessage(MessageType type, Id trackId, std::string name, Json payload,
                             std::optional<NativeMessageError> error)
    : _type(type), _trackId(trackId), _name(std::move(name)), _payload(std::move(payload)), _error(std::move(error)) {
  if (_type == MessageType::Request && _error) throw ArgumentError("Can't create request message with error");
  // Parse passes the payload on unchecked, so a text or a list in its place is refused here.
  if (!_payload.is_null() && !_payload.is_object()) throw ArgumentError("The payload of a message must be an object");
}

NativeMessage NativeMessage::CreateRequest(std::string_view name, Json payload) {
  return {MessageType::Request, boost::uuids::random_generator()(), std::string(name), std::move(payload)};
}

NativeMessage NativeMessage::CreateResponse(Json payload, std::optional<NativeMessageError> error) const {
  if (_type != MessageType::Request) {
    throw ArgumentError(fmt::format("Fail to create response for non-request message {}", ToJson()));
  }
  return {MessageType::Response, _trackId, _name, std::move(payload), std::move(error)};
}

NativeMessage NativeMessage::Parse(std::string_view text) {
  Json data = ReadObject(text);
  const Json& name = PropertyOf(data, "name");
  if (!name.is_string()) ThrowUnreadable("it has no \"name\"");
  // Braces evaluate their parts from left to right, so a bad type is reported before a bad track
  // id.
  return {ReadType(PropertyOf(data, "type")), ReadTrackId(PropertyOf(data, "trackId")), name.get<std::string>(),
          PropertyOf(data, "payload"), ReadError(PropertyOf(data, "error"))};
}

std::string NativeMessage::ToJson() const {
  Json data{{"type", _type == MessageType::Request ? "request" : "response"},
            {"trackId", to_string(_trackId)},
            {"name", _name}};
  if (!_payload.is_null()) data["payload"] = _payload;
  if (_error) data["error"] = _error->ToJson();
  return ToText(data);
}

// The reference points into this message's payload or to the shared null, so a caller may rely on
// it only while the message lives.
const Json& NativeMessage::At(std::string_view key) const { return PropertyOf(_payload, key); }

std::string NativeMessage::PayloadText() const { return TextOf(_payload); }

std::string TextOf(const Json& value) {
  if (value.is_null()) return "";
  return value.is_string() ? value.get<std::string>() : ToText(value);
}

}  // namespace host
