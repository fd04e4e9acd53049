#pragma once

// The services of our partners, as the backend spells them.
namespace api::ServicesConstants {

// Whether a category is one of them. The town's own, "GLINTRA", is none.
bool IsValid(std::string_view category);

}  // namespace api::ServicesConstants
