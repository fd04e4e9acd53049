/*
 * Makes Contacts known as a component; Physics sends through its stream.
 */
#include "engine/physics/Contacts.h"

#include "engine/scene/Register.h"

namespace engine {

COMPONENT(Contacts)

}  // namespace engine
