/*
 * Computes SHA-256 and HMAC-SHA256 with OpenSSL. `Sha256` answers in hexadecimal digits, while
 * `HmacSha256` answers raw bytes, which `ToHex` can turn into text.
 */
#include "engine/files/Hash.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/sha.h>

namespace engine {

std::string Sha256(std::string_view bytes) {
  std::array<unsigned char, SHA256_DIGEST_LENGTH> digest;
  SHA256(reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(), digest.data());
  return fmt::format("{:02x}", fmt::join(digest, ""));
}

std::string HmacSha256(std::string_view key, std::string_view bytes) {
  std::string digest(SHA256_DIGEST_LENGTH, 0);
  HMAC(EVP_sha256(), key.data(), int(key.size()), reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(),
       reinterpret_cast<unsigned char*>(digest.data()), nullptr);
  return digest;
}

std::string ToHex(std::string_view bytes) {
  std::string text;
  // Where `char` is signed, the byte 0xff would be -1 and not come out as "ff" without the cast.
  for (char byte : bytes) text += fmt::format("{:02x}", uint8_t(byte));
  return text;
}

}  // namespace engine
