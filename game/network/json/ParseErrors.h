#pragma once

namespace network {

// For text that goes to the log: no tokens, passwords and mail addresses.
std::string WithoutSecrets(std::string text);

// Tells the log of an answer that can't be read, and of the failure that is being handled. `source` names the endpoint.
void LogParseError(std::string_view answer, std::string_view source, const std::exception& failure);

// A hotel's network sends one in the place of any answer, with status 200.
bool IsWebPage(std::string_view answer);

}  // namespace network
