#pragma once

namespace engine {

// Free-form data. Objects keep the order of their keys.
using Json = nlohmann::ordered_json;

// Reads text that people wrote: comments are allowed. What is wrong with it is told in a `BadData` with its line. Of a
// key that an object has more than once the last one counts; `repeated` is told about it. More than 256 levels are
// refused.
Json ParseJson(std::string_view text, const std::function<void(const std::string& key)>& repeated = {});

// Reads the first value in a text that a machine wrote, whatever follows it. An empty text is null. The text is UTF-8
// unless it begins with the mark of another form of Unicode. More than 64 levels are refused, so that no message can
// exhaust the stack.
Json ParseWireJson(std::string_view text);

// Compact, in one line. Broken UTF-8 is replaced.
std::string ToText(const Json& json);

}  // namespace engine
