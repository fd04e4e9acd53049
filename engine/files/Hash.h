#pragma once

namespace engine {

// The SHA-256 of the bytes, as 64 lower-case hexadecimal digits.
std::string Sha256(std::string_view bytes);

// The HMAC-SHA256 of the bytes, as 32 bytes, which can be the key of another one.
std::string HmacSha256(std::string_view key, std::string_view bytes);

std::string ToHex(std::string_view bytes);

}  // namespace engine
