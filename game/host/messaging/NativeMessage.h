#pragma once

#include <boost/uuid/uuid.hpp>

#include "engine/data/Json.h"

namespace host {

enum class MessageType : uint8_t { Request, Response };
BOOST_DESCRIBE_ENUM(MessageType, Request, Response)

struct NativeMessageError {
  std::optional<std::string> Name;
  std::optional<std::string> Description;

  Json ToJson() const;
  std::string ToLogString() const;
};

// What the game and its host say to each other: a request, or the one response to it, which repeats its track id.
class NativeMessage {
 public:
  using Id = boost::uuids::uuid;

  // The payload is an object, or null for none.
  NativeMessage(MessageType type, Id trackId, std::string name, Json payload = {},
                std::optional<NativeMessageError> error = {});

  static NativeMessage CreateRequest(std::string_view name, Json payload = {});
  NativeMessage CreateResponse(Json payload = {}, std::optional<NativeMessageError> error = {}) const;

  // Throws when the text is no message. The failure quotes nothing of it, as it may hold the user's token.
  static NativeMessage Parse(std::string_view text);
  std::string ToJson() const;

  MessageType Type() const { return _type; }
  const Id& TrackId() const { return _trackId; }
  const std::string& Name() const { return _name; }
  const Json& Payload() const { return _payload; }
  const std::optional<NativeMessageError>& Error() const { return _error; }

  // A property of the payload; null when it is absent.
  const Json& At(std::string_view key) const;
  // The payload as a log shows it; empty when there is none.
  std::string PayloadText() const;

  bool operator==(const NativeMessage& other) const {
    return _type == other._type && _trackId == other._trackId && _name == other._name;
  }

 private:
  MessageType _type;
  Id _trackId;
  std::string _name;
  Json _payload;
  std::optional<NativeMessageError> _error;
};

// A text as it stands, nothing for null, and any other value as JSON.
std::string TextOf(const Json& value);

}  // namespace host
