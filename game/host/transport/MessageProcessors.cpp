#include "game/host/transport/MessageProcessors.h"

#include "engine/base/Text.h"
#include "engine/data/FieldType.h"

namespace host {

namespace {

// Records take their keys in any letter case, so the mask does too.
bool IsPersonal(std::string_view key) {
  constexpr std::string_view personal[] = {"token", "email", "password"};
  return std::ranges::any_of(personal, [&](std::string_view one) { return EqualsIgnoringCase(key, one); });
}

bool MaskValue(Json& value);

// A text may hold a record itself. In one that breaks off half-way, nobody can tell what is what.
bool MaskText(Json& text) {
  auto& letters = text.get_ref<const std::string&>();
  size_t first = letters.find_first_not_of(" \t\r\n");
  if (first == std::string::npos || letters[first] != '{') return false;
  try {
    Json record = ParseWireJson(letters);
    if (!MaskValue(record)) return false;
    text = ToText(record);
  } catch (const BadData&) {
    text = PersonalDataProcessor::ReplaceStr;
  }
  return true;
}

// Tells whether there was anything to mask.
bool MaskValue(Json& value) {
  if (value.is_string()) return MaskText(value);
  if (!value.is_structured()) return false;
  bool hasMasked = false;
  for (auto& [key, part] : value.items()) {
    bool isPersonal = IsPersonal(key);
    if (isPersonal) part = PersonalDataProcessor::ReplaceStr;
    hasMasked |= isPersonal || MaskValue(part);
  }
  return hasMasked;
}

}  // namespace

void PersonalDataProcessor::Process(std::optional<NativeMessage>& message, MessageOperation) {
  if (!message || message->Type() != MessageType::Response) return;
  std::string name = message->Name();
  if (name != HostOutgoingMessages::Configuration && name != HostOutgoingMessages::UserUpdate) return;

  Json payload = message->Payload();
  if (MaskValue(payload)) message = NativeMessage(message->Type(), message->TrackId(), name, payload, message->Error());
}

}  // namespace host
