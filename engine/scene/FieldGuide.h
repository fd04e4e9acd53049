#pragma once

#include "engine/data/FieldTypes.h"

namespace engine {

// All that data may say: the components and records whose names contain the word, in any letter case, each with its
// fields, what they are without being told, and what it does when data asks for it. `./play --fields WORD` prints it.
std::string DescribeFields(std::string_view word);

// Has the guide know of a record.
void NoteRecord(const Target& target);

}  // namespace engine
