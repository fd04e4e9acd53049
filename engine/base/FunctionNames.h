#pragma once

namespace engine {

// The function that has this instruction, without its types: "town::Bakery::Open". Nothing when its file doesn't tell.
std::string FunctionAt(const void* instruction);

}  // namespace engine
