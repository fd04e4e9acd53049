#pragma once

namespace engine {

// Bytes as letters, for a text that must hold a picture.
std::string ToBase64(std::string_view bytes);

}  // namespace engine
