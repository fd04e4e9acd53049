#pragma once

namespace engine {

// Text that many shaders share, which they take in by `include NAME;`. Throws a `ShaderError` when there is no such
// part.
//
//     light   `Lit(color)`: how a thing of the world looks in its light and from afar; `Haze()`: how much it has faded
//     toy     `Toy(color)`: how a model looks, with shadows, lamps and glowing windows; takes in `light` and `mask`
//     shape   `Shape()`: a `RoundedRect`
//     pair    `PlaceInSecond(...)`: where in the second of two sprites of one image a pixel is, from 0 to 1
//     mask    properties by which a material keeps others from being drawn over it, see `RenderQueue`
std::string_view ShaderPart(std::string_view name);

}  // namespace engine
