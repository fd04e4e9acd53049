#include "engine/files/Base64.h"

#include <openssl/evp.h>

namespace engine {

std::string ToBase64(std::string_view bytes) {
  std::string letters((bytes.size() + 2) / 3 * 4, '\0');
  // Writes a zero behind them, where the text has its own.
  EVP_EncodeBlock(reinterpret_cast<unsigned char*>(letters.data()),
                  reinterpret_cast<const unsigned char*>(bytes.data()), int(bytes.size()));
  return letters;
}

}  // namespace engine
